/*
 * Builds the table, cards, panels and buttons of the page in the constructor, and then plays each
 * step of a round on them. The steps read moment, cards, won, first and second, which Begin, Pick,
 * TurnFirst and their like set before they call in here. A round runs from DealCards over
 * TakeToMiddle and Reveal to EndReveal; a second pick adds ShowWaitingForSecond, OfferSecond and
 * RevealAgain, and FlyHome ends it. One sequence at a time is held in movement, and a step that
 * starts another kills the old one first, so that its callbacks can't come late.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Cards;

public sealed partial class DuruvIzizModal
{
    /// <summary>
    /// Second arguments of At in the constructor. They grow down the page: .2 for the title, then
    /// .4, .6 and .75.
    /// </summary>
    private const float ClothShare = .4f, PanelShare = .6f, ButtonShare = .75f;

    private static readonly TextStyle titleStyle = Styles.Display with { Size = 56, LineHeight = 66 };

    private readonly ConsumableButton gold = new(GameCurrencyType.Gold) { Width = 176, More = static () => OpenStore(StoreType.Gold) };
    private readonly ConsumableButton gems = new(GameCurrencyType.Gem) { Width = 136, More = static () => OpenStore(StoreType.Gem) };
    private readonly Locale title = new() { Style = titleStyle, Left = 24, Right = 24, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly IconButton close;
    private readonly Node cloth = new() { Left = 0, Right = 0, Height = 1136 };
    private readonly Sprite halo = new("cards/light-chosen") { Size = new Vector2(214, 214 * CardFace.Ratio), Alpha = 0 };   // under all cards
    private readonly PickCard[] places;
    private readonly TimeChip timer = new();
    private readonly Row timerPlace;
    private readonly PickWorths worths = new() { Left = 48, Right = 48 };
    private readonly PickOffer[] offers = [new(10), new(100)];
    private readonly Row offerRow = new() { Left = 24, Right = 24, Gap = 16, Align = Align.Stretch };
    private readonly Locale hint = new() { Style = Styles.Body with { Size = 19 }, Left = 40, Right = 40, Align = Align.Center, Balances = true };
    private readonly WatchAdButton watch = new("PICK_AGAIN") { Name = "PickAgain", Kind = ButtonKind.Second, Format = ButtonSize.Large, Grow = 1 };
    private readonly Button pickAgain = new("PICK_AGAIN") { Name = "PickAgainAsMember", Kind = ButtonKind.Second, Format = ButtonSize.Large, Icon = Icons.Crown, Grow = 1 };
    private readonly Button collect;
    private readonly Row buttons = new() { Left = 32, Right = 32, Height = 76, Gap = 16, Align = Align.Stretch };
    private readonly Button members = new("PICK_MEMBER_HINT") { Name = "Members", Kind = ButtonKind.Quiet, Format = ButtonSize.Small };
    private readonly Row membersPlace;
    private readonly Node layer = new() { Inset = 0 };   // of what flies
    private Sequence? movement;

    public DuruvIzizModal()
    {
        // Asked anew at each call, so it holds from the answer in TurnFirst until Begin empties
        // won.
        gold.IsFilledSoon = gems.IsFilledSoon = () => won.Count > 0;
        places = [.. Enumerable.Range(0, PickPlace.InRow.Length).Select(number => new PickCard(number, Pick))];
        // Cards and halo share one centre at 320, 472, so a card of width 214 has its left edge at
        // 213. A PickPlace only shifts it from there: the side places, 178 away, have their
        // centres at 142 and 498.
        foreach (var card in places.Append<Node>(halo))
            (card.Left, card.Top) = (320 - card.Width / 2, 472 - card.Height / 2);
        cloth.Children.Add([new Sprite("cards/cloth-wide") { Left = 26, Top = 196, Size = new Vector2(588, 620) }, new Node { Left = -10, Top = 160, Size = new Vector2(660), Surface = new ClothLight() }, halo, .. places]);
        close = new IconButton(Icons.Close, CloseModal) { Name = "Close" };
        watch.Claims = () => PickAgain(isMember: false);
        // AwaitSecond must come first: the answer to PickAgain counts only while moment is
        // Waiting. For the advert button, the event OnClosingAdForPickAgain does the same.
        pickAgain.Clicked += () =>
        {
            AwaitSecond();
            PickAgain(isMember: true);
        };
        members.Clicked += static () => ModalManager.I.OpenModal(ModalNames.VipSubscriptionPerksModal,
            new() { LaunchSource = "mp_vip_nudge", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
        collect = new Button("TAKE_IT", Collect) { Name = "Take", Format = ButtonSize.Large, Glows = true, Grow = 1.25f };
        buttons.Children.Add([watch, pickAgain, collect]);
        offerRow.Children.Add(offers);
        timerPlace = new Row { Left = 24, Right = 24, Justify = Align.Center, Children = { timer } };
        membersPlace = new Row { Left = 24, Right = 24, Justify = Align.Center, Children = { members } };
        container.Children.Add([
            cloth.At(0, ClothShare), title.At(102, ClothShare / 2), timerPlace.At(704, ClothShare), worths.At(852, PanelShare), offerRow.At(858, PanelShare),
            buttons.At(884, ButtonShare), hint.At(1014, ButtonShare), membersPlace.At(1060, ButtonShare),
            new Row { Start = 24, End = 24, Top = 24, Gap = 14, Children = { close, new Node { Grow = 1 }, gold, gems } },
            layer, new HotKey(Key.Enter, Key.Space) { Buttons = { collect } },
        ]);
    }

    protected override void Build()
    {
        isFullScreenModal = true;
        // The constructor adds its nodes to container, so this has to run before the constructor's
        // body. Fields with an initialiser exist by then; close and collect do not.
        Children.Add(container = new Node { Inset = 0, CatchesPointer = true, Surface = new CardTable() });
    }

    private static void OpenStore(StoreType type) => ModalManager.I.OpenStoreModal(type, StoreSource.LobbyShop);

    private void ShowNothing()
    {
        movement?.Kill();
        close.Active = true;
        worths.Active = offerRow.Active = buttons.Active = timerPlace.Active = membersPlace.Active = false;
        title.SetLocaleText("PICK_CARD");
        hint.SetLocaleText("");
        halo.Alpha = 0;
        foreach (var card in places)
        {
            // Reset sets Alpha to 1, so the card can be hidden only after it.
            card.Reset();
            card.Alpha = 0;
        }
    }

    private void DealCards()
    {
        ShowNothing();
        title.SetLocaleText(moment == Moment.Offering ? "ANOTHER_CARD" : "PICK_CARD");
        var under = Enumerable.Range(0, cards.Count).Select(card => cards[card]).ToArray();
        worths.Active = moment == Moment.Choosing;
        worths.Show(under, Math.Max(1, multiplier));
        offerRow.Active = moment == Moment.Offering;
        foreach (var offer in offers)
            offer.Show(under);
        // 0 means that no pick is left and the offers show, 1 is the free pick, and more is a
        // bought one, whose number goes into the text.
        hint.SetLocaleText(multiplier switch { 0 => "", 1 => "PICK_IS_FREE", _ => "PICK_COUNTS" }, ("NMBR", multiplier));
        timerPlace.Active = multiplier != 1;
        timer.Timer.timerParameters = new() { phrase = "FREE_AGAIN_IN" };
        timer.ShowTime(DuruvIzizManager.Own!.duruvIzizTimeLeft);
        AudioManager.I.PlayEffect(AudioClipNames.ccPacksOnScreen);
        movement = new Sequence();
        foreach (var (i, card) in places.Index())
        {
            (card.Shift, card.Scale, card.Rotation, card.Alpha) = (PickPlace.Stack.Shift, new Vector2(PickPlace.Stack.Scale), 0, 1);
            // The cards start at 0, .09 and .18 seconds and take .38 each, so the last one lies
            // still after .56.
            movement.Insert(i * .09f, card.GoTo(PickPlace.InRow[i], .38f));
        }
        // The cards can be clicked only once all have arrived. That holds for Offering too, where
        // Pick answers with a message; the halo lights up only when there is a pick to use.
        movement.Call(() =>
        {
            foreach (var card in places)
                card.CanBePicked = true;
            halo.FadeTo(moment == Moment.Choosing ? 1 : 0, .2f);
        }).For(this);
    }

    /// <summary>The chosen card changes places with the one in the middle, and waits there for what it brings.</summary>
    private void TakeToMiddle(int chosen)
    {
        movement?.Kill();
        worths.Active = timerPlace.Active = false;
        hint.SetLocaleText("");
        foreach (var card in places)
            card.CanBePicked = false;
        movement = ChangePlaces(chosen);
        movement.For(this);
    }

    private Sequence ChangePlaces(int chosen)
    {
        var change = new Sequence();
        // With card 0 chosen, 0 goes to the middle, 1 to the left place and 2 stays on the right.
        // With card 1 chosen the first test catches it, and all keep their places. The targets are
        // fixed places, so Reveal can call this again in mid-movement and the cards go on from
        // where they are.
        foreach (var (i, card) in places.Index())
            change.Insert(0, card.GoTo(i == chosen ? PickPlace.Middle : i == 1 ? PickPlace.InRow[chosen] : PickPlace.InRow[i]));
        return change;
    }

    private void Reveal(bool mayPickAgain)
    {
        // Stays hidden until FlyHome or ShowNothing brings it back. While moment is Looking,
        // Dismiss collects instead of closing.
        close.Active = false;
        movement?.Kill();
        halo.Alpha = 1;
        // The answer may have come while the cards were still on their way.
        movement = ChangePlaces(first).Append(places[first].Turn(won[0], 1.1f)).Call(() => ShowWon(won[0]));
        // While a second pick may follow, the other two must stay face down, since he will choose
        // between them.
        if (!mayPickAgain)
            TurnOthers(movement);
        movement.Wait(.25f).Call(() => EndReveal(mayPickAgain)).For(this);
    }

    private void EndReveal(bool mayPickAgain)
    {
        // Collect and AwaitSecond do nothing before this is set. PickAgain also comes here when
        // its request fails, with mayPickAgain false, so that only collecting is left.
        moment = Moment.Looking;
        (buttons.Active, collect.Active) = (true, true);
        watch.Initialize(AdRewardType.ExtraDuruvIziz);
        pickAgain.Waits = false;
        isPickAgainOffered = mayPickAgain;
        ShowWaysToPickAgain();
    }

    /// <summary>
    /// Kept apart from the buttons, because VipDataUpdated can come at any moment and
    /// ShowWaysToPickAgain then has to choose between them anew.
    /// </summary>
    private bool isPickAgainOffered;

    private void ShowWaysToPickAgain()
    {
        (watch.Active, pickAgain.Active) = (isPickAgainOffered && !IsMember, isPickAgainOffered && IsMember);
        // Shown only beside the advert button, so never to a member, and not while the whole row
        // of buttons is hidden.
        membersPlace.Active = watch.Active && buttons.Active && VipManager.I is { CanNudgeForVipBenefit: true };
        hint.SetLocaleText(watch.Active ? "PICK_CLIP_HINT" : "");
    }

    private void ShowWaitingForSecond()
    {
        collect.Active = membersPlace.Active = false;
        watch.Waits = pickAgain.Waits = true;
    }

    private void OfferSecond()
    {
        isPickAgainOffered = buttons.Active = membersPlace.Active = false;
        title.SetLocaleText("PICK_AGAIN");
        title.ScaleUpAndActivate(.3f);
        hint.SetLocaleText("");
        // Only the two cards still face down light up and take a click.
        foreach (var card in places)
            card.CanBePicked = card.IsLit = !card.IsOpen;
    }

    private void RevealAgain()
    {
        // The card just picked keeps its light and the one left over loses it. Neither takes
        // another click.
        foreach (var card in places)
            (card.CanBePicked, card.IsLit) = (false, card == places[second]);
        movement?.Kill();
        movement = new Sequence().Append(places[second].Turn(wonAgain, 1)).Call(() => ShowWon(wonAgain));
        TurnOthers(movement);
        movement.Wait(.25f).Call(() => EndReveal(mayPickAgain: false)).For(this);
    }

    /// <summary>What would have been.</summary>
    private void TurnOthers(Sequence after)
    {
        after.Wait(.2f);
        // Leaves out the cards that he has turned himself; with one win, second says nothing yet
        // and is not looked at. The cards hold plain worths, so 250 under a pick of 10 is shown as
        // 2,500, to match the win. PickedCards.Turn must have run before, or the win could show up
        // under two cards.
        foreach (var (i, card) in places.Index().Where(entry => entry.Index != first && (won.Count == 1 || entry.Index != second)))
            after.Append(card.Turn(cards[i] with { Amount = cards[i].Amount * multiplier }, card.Scale.Y)).Call(() => card.IsDim = true);
    }

    private void ShowWon(PickWorth worth)
    {
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        title.SetLocaleText(worth.Type == GameCurrencyType.Gem ? "WON_GEMS" : "WON_GOLD", ("NMBR", worth.Amount.ToString("N0", CultureInfo.CurrentCulture)));
        title.ScaleUpAndActivate(.3f);
    }

    private void FinishFlights()
    {
        gold.FinishFlights();
        gems.FinishFlights();
    }

    private void FlyHome(Action done)
    {
        isPickAgainOffered = buttons.Active = membersPlace.Active = false;
        hint.SetLocaleText("");
        close.Active = true;
        // Counts down as the flights land, and the last one calls done half a second later. It
        // needs at least one win, which Looking guarantees, as Reveal comes only after TurnFirst
        // has added one.
        var underway = won.Count;
        foreach (var (i, worth) in won.Index())
            (worth.Type == GameCurrencyType.Gem ? gems : gold).AddCurrency(new()
            {
                type = worth.Type,
                grant = worth.Amount,
                originPos = places[i == 0 ? first : second].WorldPosition,
                callback = () =>
                {
                    if (--underway == 0)
                        After(.5f, done);
                },
            }, layer);
    }

    private sealed record ClothLight : Surface
    {
        /// <summary>
        /// Both stops end in the same three bytes, so only the strength fades towards the rim and
        /// not the hue.
        /// </summary>
        private static readonly Fill light = Fill.Radial(.5f, .5f, .5f, (0, 0x60A9BFFF), (1, 0x00A9BFFF));

        public override float Bleed => 0;

        public override void Draw(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect box) => canvas.Box(box, 0, light);
    }
}
