/*
 * Plays a pack's opening from the server's answer to the cleared cloth. Reveal flies the chosen
 * pack to the torn halves and deals the cards, CountStars sends the stars of the doubles to the
 * meter, and EndReveal sets moment to Looking and lets the player tap. Each stage is started by
 * the last call of the sequence before it. GoOn later calls PutAway, whose callback runs once the
 * cloth is clear.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Cards;

// The cards rise out of the torn pack and fall like the pips of a die. Doubles give stars, which fly to the next wild card.
public sealed partial class PackModal
{
    private const float PackFlight = .35f, CardPause = .22f, LastCardWaits = .35f, StarPause = .07f, StarFlight = .5f, AwaySeconds = .25f;

    private void Reveal(OpenedPack pack)
    {
        back.Active = false;
        title.Text = "";
        stars.Show(pack.StarsBefore);
        (tornBack.PictureName, tornFront.PictureName) = ($"cards/torn/{CardPackReward.GetColor(pack.Type)}-back", $"cards/torn/{CardPackReward.GetColor(pack.Type)}-front");
        cards.Children.Clear();
        // Types count from 1 and the array from 0, so type 3 is packs[2]; the clamp turns a type
        // out of range into the nearest pack.
        var chosen = packs[Math.Clamp(pack.Type, 1, packs.Length) - 1];
        foreach (var other in packs)
            other.FadeTo(other == chosen ? 1 : 0, .15f);
        var movement = new Sequence().Append(chosen.FlyTo(tornPlace - PlaceOf(chosen), PackFlight)).Call(() =>
        {
            chosen.Alpha = 0;
            tornBack.Active = tornFront.Active = true;
            tornFront.Punch(.08f, .3f, 3);
            AudioManager.I.PlayEffect(AudioClipNames.ccPackAfterTap);
        });
        var start = PackFlight + .1f;
        foreach (var (i, (card, place)) in pack.Cards.Zip(PipPlaces.Of(pack.Cards.Count)).Index())
        {
            var dealt = new DealtCard(card, CardPackReward.GetColor(pack.Type), isInMiddle: place == Vector2.Zero);
            PlaceAt(dealt, middle + place);
            // Hidden by the way from its own place to the torn pack: a top left card lies at (148,
            // 260), so it starts (172, 621) further on, at (320, 881).
            dealt.HideIn(tornPlace - middle - place);
            cards.Children.Add(dealt);
            var isLast = i == pack.Cards.Count - 1;
            // The starts don't wait for earlier cards to land: they come at .45, .67, .89 seconds
            // and so on, however long a fall takes.
            movement.Insert(start + i * CardPause, dealt.Fall(waits: isLast ? LastCardWaits : 0));
        }
        movement.Call(() => CountStars(pack)).For(cards);
    }

    /// <summary>Each star leaves its card for the meter.</summary>
    private void CountStars(OpenedPack pack)
    {
        var fresh = pack.Cards.Count(static card => card.Stars == 0);
        title.SetLocaleText(fresh switch { 0 => "NO_NEW_CARDS", 1 => "ONE_NEW_CARD", _ => "NEW_CARDS_NUM" }, ("NMBR", fresh));
        title.ScaleUpAndActivate(.3f);
        var movement = new Sequence().Wait(.15f);
        var at = .15f;
        // The clock runs on from card to card, so with two stars and then one they leave at .15,
        // .22 and .29 seconds. Without doubles only the short wait passes before EndReveal.
        foreach (var dealt in cards.Children.OfType<DealtCard>().Where(static dealt => dealt.Stars > 0).ToArray())
            for (var i = 0; i < dealt.Stars; i++, at += StarPause)
                movement.Insert(at, FlyStar(dealt));
        movement.Call(() => EndReveal(pack)).For(cards);
    }

    private Sequence FlyStar(DealtCard dealt)
    {
        var star = new Sprite("cards/star") { Size = new Vector2(34), Active = false };
        return new Sequence().Call(() =>
        {
            cards.Children.Add(star);
            star.Active = true;
            star.WorldPosition = dealt.StarPlace;
        }).Append(star.FollowTransform(stars.Target, dealt.StarPlace + new Vector2(0, 140), StarFlight, .7f).With(Eases.InQuad)).Call(() =>
        {
            star.Destroy();
            AudioManager.I.PlayEffect(AudioClipNames.starIcon);
            stars.Add();
        });
    }

    private void EndReveal(OpenedPack pack)
    {
        if (pack.WildCardsWon > 0)
        {
            title.SetLocaleText("WILD_CARD_WON");
            title.ScaleUpAndActivate(.3f);
            AudioManager.I.PlayEffect(AudioClipNames.ccWildCardReveal);
            // The meter works in world positions, while middle is measured on the cloth.
            stars.ShowWildCard(ToWorldOfCloth(middle));
        }
        moment = Moment.Looking;
        tap.Active = goOn.Active = true;
    }

    private Vector2 ToWorldOfCloth(Vector2 place) => cloth.ToWorld(place);

    private void PutAway(Action done)
    {
        tap.Active = goOn.Active = false;
        stars.PutWildCardBack();
        var movement = new Sequence();
        foreach (var (i, card) in cards.Children.Index())
            movement.Insert(i * .04f, card.ShiftTo(new Vector2(0, 90), AwaySeconds)).Join(card.FadeTo(0, AwaySeconds)).Join(card.ScaleTo(.7f, AwaySeconds));
        movement.Join(tornBack.FadeTo(0, AwaySeconds)).Join(tornFront.FadeTo(0, AwaySeconds)).Call(() =>
        {
            (tornBack.Alpha, tornFront.Alpha) = (1, 1);
            // Their alpha is full again by now, because the next Reveal only turns them on.
            tornBack.Active = tornFront.Active = false;
            done();
        }).For(cards);
    }

    private static Vector2 PlaceOf(Node node) => new(node.Left + node.Width / 2, node.Top + node.Height / 2);
}
