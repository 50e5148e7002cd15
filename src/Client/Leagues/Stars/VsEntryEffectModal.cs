/*
 * Announces two players before a game, the better one large and above, the other below with a
 * smaller star or a plain avatar. Initialize sorts the two, fills the names and the place and
 * starts the first effect, with the second following through a timer. Hide cancels that timer and
 * closes the effects that were really shown.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Leagues;

public sealed class VsEntryEffectModalData : ModalData
{
    /// <summary>
    /// May be null or not valid, as for a player without a star. Initialize checks both ids before
    /// it uses them.
    /// </summary>
    public string? TopEffectId { get; init; }
    public string? BottomEffectId { get; init; }
    public required PlayerMiniInfo TopPlayer { get; init; }
    public required PlayerMiniInfo BottomPlayer { get; init; }

    /// <summary>The better one is announced first, and larger.</summary>
    public bool TopPlaysFirst { get; init; }
}

/// <summary>Announces the best players of the league before their game begins.</summary>
public sealed class VsEntryEffectModal : BaseModal
{
    private const float SecondAfter = .2f, DarkenSeconds = .18f;

    /// <summary>
    /// Each has its own clip source, since both loops can sound together. Both are centred on a
    /// width of 640: 90 + 460 + 90 and 170 + 300 + 170.
    /// </summary>
    private readonly EntryEffectUI first = new(460) { Left = 90 }, second = new(300, clipSource: 2) { Left = 170 };
    /// <summary>
    /// Takes the place of the second effect when the lesser player has no star. The two are never
    /// active together.
    /// </summary>
    private readonly Avatar other = new() { Size = new Vector2(188), Left = 226, Rim = AvatarRim.Ivory };
    private readonly Label firstName = new() { Style = Styles.Display, Left = 24, Right = 24, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Label secondName = new() { Style = Styles.Title.OnPicture(), Left = 24, Right = 24, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale place = new() { Style = Styles.Label.OnPicture() };
    private readonly RankMedal medal = new();
    /// <summary>
    /// Kept so that Hide can cancel it while it still waits.
    /// </summary>
    private TimedCall? announcement;   // of the second star

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            Children =
            {
                new Sprite("burst/lit") { Left = -130, Size = new Vector2(900), Alpha = .9f }.At(-130, .3f),
                new Locale("LEAGUE_STARS") { Style = Styles.Label.OnPicture() with { Size = 22, Color = Palette.Brass200 }, Left = 24, Right = 24, Align = Align.Center }.At(34, .1f),
                first.At(84, .3f), firstName.At(546, .4f),
                new Row { Left = 24, Right = 24, Gap = 12, Justify = Align.Center, Children = { medal, place } }.At(620, .4f),
                new Row { Left = 0, Right = 0, Justify = Align.Center, Children = { new Versus() } }.At(706, .5f),
                other.At(826, .6f), second.At(770, .6f), secondName.At(1052, .6f),
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var game = (VsEntryEffectModalData)data!;
        var (top, bottom) = ((game.TopPlayer, game.TopEffectId), (game.BottomPlayer, game.BottomEffectId));
        // Ordered by the flag alone. The ids are looked at in the next step.
        var (better, lesser) = game.TopPlaysFirst ? (top, bottom) : (bottom, top);
        // A player without a star can't be announced first. With TopPlaysFirst true, no id above
        // and "LS_1" below, the bottom player becomes the better one here.
        if (!EntryEffectUI.IsValidId(better.Item2))
            (better, lesser) = (lesser, better);
        (firstName.Text, secondName.Text) = (NameOf(better.Item1), NameOf(lesser.Item1));
        (first.Active, second.Active, other.Active) = (false, false, !EntryEffectUI.IsValidId(lesser.Item2));
        other.Show(lesser.Item1);
        place.Active = EntryEffectUI.IsValidId(better.Item2);
        medal.Rank = place.Active ? EntryEffectUI.RankOf(better.Item2) : 0;
        // After the swap this means that neither has a star. The names and the avatar stay, and no
        // effect is played.
        if (!place.Active)
            return;
        place.SetLocaleText("LEAGUE_STAR_PLACE", ("NMBR", EntryEffectUI.RankOf(better.Item2)));
        first.Active = true;
        first.SetupAndPlay(better.Item2!, better.Item1);
        // An inactive avatar means that the lesser id is valid, which is why it can be used below
        // without a check.
        if (!other.Active)
            announcement = After(SecondAfter, () =>
            {
                // Made active only now, so that the second star is not seen during the .2 seconds
                // before its entrance.
                second.Active = true;
                second.SetupAndPlay(lesser.Item2!, lesser.Item1);
            });
    }

    public override void Show()
    {
        base.Show();
        // Set after the base has shown the modal, so that the darkening starts from nothing and
        // takes .18 seconds to reach 1.
        darkBackground!.Strength = 0;
        Darken(1, DarkenSeconds);
    }

    public override void Hide()
    {
        // Without it, a modal hidden within .2 seconds would still start the second star and its
        // sound.
        announcement?.Cancel();
        // Only active effects are closed, because Close plays the exit sound even for one that was
        // never announced.
        foreach (var effect in new[] { first, second }.Where(static effect => effect.Active))
            effect.Close();
        base.Hide();
    }

    /// <summary>
    /// Goes by the game code, so the player is called "you" on whichever side he stands. A missing
    /// name becomes an empty text.
    /// </summary>
    private static string NameOf(PlayerMiniInfo player) => player.gameCode == UserManager.I.userData?.gameCode ? LocaleManager.I.GetLocaleString("YOU") : player.name ?? "";

    private sealed class Versus : Node
    {
        protected override void Build()
        {
            Size = new Vector2(84);
            Children.Add([new Sprite("modes/stars/versus") { Inset = 0 }, new Row { Inset = 0, Justify = Align.Center, Children = { new Label("VS") { Style = new TextStyle { Size = 30, LineHeight = 36, Weight = 800, Color = Palette.Brass100 } } } }]);
        }
    }
}
