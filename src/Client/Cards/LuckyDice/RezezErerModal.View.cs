/*
 * Builds and moves what the lucky dice modal shows: the tray with three seats, the cup, the sender
 * of the next die, the roll button and the panel for sending. The constructor lays the nodes out
 * once; afterwards ResetTray and UpdateUI bring them in line with RezezErerManager. DiceRollAnim
 * plays one roll and hands control back through its callback. While isAnimating is set, UpdateUI
 * leaves the tray alone, so that the animation alone decides when a new die is seen.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Friends;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

public sealed partial class RezezErerModal
{
    private const float TrayShare = .4f, ButtonShare = .75f, DieSize = 112, SeatSize = 144, CupTips = 20, TipSeconds = .2f, FlySeconds = .6f;

    /// <summary>The seats in the tray, seen from its corner.</summary>
    private static readonly Vector2[] seatPlaces = [new(276, 152), new(162, 346), new(390, 346)];

    /// <summary>
    /// Start of the flight, in the dish's coordinates like seatPlaces. The dish lies at 44, 166 in
    /// the tray, so this is 474, 686 there, within the upper part of the cup.
    /// </summary>
    private static readonly Vector2 mouth = new(430, 520);   // of the cup, likewise
    /// <summary>
    /// Resting angle of the die in each seat, in the order of seatPlaces; the flight has to end at
    /// the same angle.
    /// </summary>
    private static readonly float[] tilts = [7, -5, 3];

    private readonly Sprite[] seats, dice;
    /// <summary>
    /// The one die that moves. It stands in for the die of the seat, which stays hidden until this
    /// one has landed.
    /// </summary>
    private readonly Sprite flying = new() { Size = new Vector2(DieSize), Active = false, Layer = 2 };
    private readonly Node cup = new() { Size = new Vector2(178, 200), Left = 436, Top = 640, Rotation = 24 };
    private readonly Node tray = new() { Left = 0, Right = 0, Height = 1136 };
    private readonly Label mostGems = new() { Style = Styles.Label.OnPicture(), RightToLeft = false }, mostGold = new() { Style = Styles.Label.OnPicture(), RightToLeft = false };
    private readonly ProfileHolder senderProfile = new(72) { HasLevel = false };
    private readonly Locale senderName = new() { Style = Styles.Heading.OnPicture(), MaxLines = 1, Shrinks = true };
    private readonly Row sender;
    private readonly Locale noDice = new("NO_LUCKY_DICE") { Style = Styles.Body.OnPicture(), Width = 380, Left = 28, Balances = true };
    private readonly Button roll = new("ROLL") { Name = "Roll", Left = 32, Right = 32, Height = 84, Format = ButtonSize.Large, Glows = true };
    private readonly Label held = new() { Style = Styles.Label with { Color = Palette.Brass200 }, RightToLeft = false };
    private Sequence? movement;

    public RezezErerModal()
    {
        // Places are centres, so half the size is taken off: the first seat, at 276, 152 with size
        // 144, gets Left 204 and Top 80.
        seats = [.. seatPlaces.Select(static place => new Sprite("cards/dice-seat") { Size = new Vector2(SeatSize), Left = place.X - SeatSize / 2, Top = place.Y - SeatSize / 2 })];
        dice = [.. seatPlaces.Zip(tilts, static (place, tilt) => new Sprite { Size = new Vector2(DieSize), Left = place.X - DieSize / 2, Top = place.Y - DieSize / 2, Rotation = tilt })];
        cup.Children.Add([new Sprite("cards/cup/shadow") { Inset = 0 }, new Sprite("cards/cup/cup") { Inset = 0 }]);
        var dish = new Node { Left = 44, Top = 166, Size = new Vector2(552) };
        // Seats, dice and the flying die share the dish as parent, so that one set of coordinates
        // serves them all.
        dish.Children.Add([new Sprite("cards/dice-tray") { Inset = 0 }, .. seats, .. dice, flying]);
        tray.Children.Add([dish, cup]);
        sender = new Row
        {
            Left = 28,
            Width = 390,
            Gap = 14,
            Children = { senderProfile, new Column { Grow = 1, Align = Align.Start, Children = { new Locale("SENT_BY") { Style = Styles.Small.OnPicture() }, senderName } } },
        };
        roll.Clicked += UseRezezErer;
        roll.Tail = new Row { Height = 40, Gap = 6, Padding = (8, 0, 14, 0), Surface = new CountPlate(), Children = { new Sprite("die/ivory/5") { Size = new Vector2(26) }, held } };
        container.Children.Add([
            tray.At(0, TrayShare),
            new Row
            {
                Left = 24,
                Right = 24,
                Gap = 10,
                Justify = Align.Center,
                Children =
                {
                    new Locale("UP_TO") { Style = Styles.Label.OnPicture() }, new Sprite("gem") { Size = new Vector2(30) }, mostGems,
                    new Locale("OR_ELSE") { Style = Styles.Label.OnPicture() with { Color = Palette.Mist200 } }, new Sprite("coin") { Size = new Vector2(30) }, mostGold,
                },
            }.At(102, TrayShare / 2),
            sender.At(760, .55f), noDice.At(770, .55f), roll.At(868, ButtonShare), MakeSendPanel().At(984, ButtonShare),
            new Row
            {
                Start = 24,
                End = 24,
                Top = 24,
                Gap = 14,
                Children =
                {
                    new IconButton(Icons.Close, CloseModal) { Name = "Close" },
                    new Locale("LUCKY_DICE") { Style = Styles.Title.OnPicture(), Grow = 1, MaxLines = 1, Shrinks = true },
                    new IconButton(Icons.InformationVariant, LuckyDiceInfo.Open) { Name = "Info" },
                },
            },
            new HotKey(Key.Enter, Key.Space) { Buttons = { roll } },
        ]);
    }

    protected override void Build()
    {
        isFullScreenModal = true;
        // The constructor body adds its rows to this container, so Build has to run before that
        // body and cannot use what it sets, such as seats and dice.
        Children.Add(container = new Node { Inset = 0, CatchesPointer = true, Surface = new CardTable() });
    }

    private static Row MakeSendPanel() => new()
    {
        Left = 24,
        Right = 24,
        Height = 96,
        Gap = 16,
        Padding = (18, 0),
        Surface = new PanelSurface(),
        Children =
        {
            new Sprite("lobby/lucky") { Size = new Vector2(78, 70) },
            new Column
            {
                Grow = 1,
                Align = Align.Start,
                Children = { new Locale("SEND_DICE") { Style = Styles.Label, MaxLines = 1, Shrinks = true }, new Locale("FRIENDS_SEND_BACK") { Style = Styles.Small, MaxLines = 1, Shrinks = true } },
            },
            new Button("SEND", UpdatePopups) { Name = "Send", Kind = ButtonKind.Second, MinWidth = 112 },
        },
    };

    private void ResetTray()
    {
        // Splits the table by currency to find the highest amount of each. The amounts are cast to
        // long? because Max then gives null for an empty group, which Write shows as 0, where a
        // plain long would throw.
        var rewards = (ConfigManager.I.GetConfig<RezezErerConfig>().rewards ?? []).ToLookup(static row => RezezErerConfig.PaysGems(row.Key), static row => row.Value);
        (mostGems.Text, mostGold.Text) = (Write(rewards[true].Max(static reward => (long?)reward.gems)), Write(rewards[false].Max(static reward => (long?)reward.gold)));
        // A roll may still be moving when the tray is reset, so it is stopped and its die and cup
        // are put back by hand.
        movement?.Kill();
        flying.Active = false;
        cup.Rotation = 24;

        static string Write(long? amount) => (amount ?? 0).ToString("N0", CultureInfo.CurrentCulture);
    }

    private void UpdateUI()
    {
        // The answer to a roll raises RezezErerUpdate before its die has landed; drawing now would
        // show the result early. Begin calls this again after the animation.
        if (isAnimating || RezezErerManager.Own == null)
            return;
        ShowDice(Dice.rezezErersValues);
        var count = Dice.GetRezezErersCount();
        (sender.Active, noDice.Active) = (count > 0, count == 0);
        // Read from the request itself, so the same call also frees the button after a roll has
        // failed.
        roll.Waits = LuckyDiceRequests.IsRolling;
        // This is about looks: UseRezezErer has its own branch for a press without dice, which
        // leads to the popups.
        roll.LooksOff = count == 0 ? true : null;
        held.Text = $"{count}";
        SetSenderInfo();
    }

    /// <param name="word">For one who has no name of his own, or none that is known yet.</param>
    private void ShowSender(PlayerMiniInfo player, string? word = null)
    {
        if (word != null)
            senderName.SetLocaleText(word);
        else
            senderName.SetPlayerName(player.name ?? "");
        senderProfile.Initialise(player);
    }

    private void ShowDice(IReadOnlyList<int> faces)
    {
        // Counts the faces before the first 0, which is the index of the seat to fill next. 5, 5,
        // 0 gives 2 and marks the third seat; a full tray gives 3, which marks none. There must be
        // no more faces than seats.
        var next = faces.TakeWhile(static face => face > 0).Count();
        foreach (var (i, face) in faces.Index())
        {
            dice[i].Active = face > 0;
            dice[i].PictureName = Picture(face);
            seats[i].PictureName = i == next ? "cards/dice-seat-next" : "cards/dice-seat";
        }
    }

    /// <summary>The cup tips, and the die flies out of it into its seat.</summary>
    private void DiceRollAnim(int seat, Action done)
    {
        movement?.Kill();
        // The answer is here, so the button stops waiting; from now on isAnimating is what turns
        // further presses away.
        roll.Waits = false;
        var (face, from, to) = (Dice.rezezErersValues[seat], mouth, seatPlaces[seat]);
        // The cup turns from 24 to -16 degrees, then back while the die flies. The pause before
        // done is longer after the third die, .8 against .25 seconds, so that the full tray can be
        // seen.
        movement = new Sequence()
            .Append(cup.TurnTo(24 - CupTips * 2, TipSeconds))
            .Call(() =>
            {
                flying.Active = true;
                AudioManager.I.PlayEffect(AudioClipNames.diceRoll);
            })
            .Append(Tween.Run(FlySeconds, t =>
            {
                // The sine lifts the straight path into an arc: 0 at both ends and 90 at the
                // middle.
                var place = Vector2.Lerp(from, to, t) - new Vector2(0, 90 * MathF.Sin(t * MathF.PI));
                (flying.Left, flying.Top) = (place.X - DieSize / 2, place.Y - DieSize / 2);
                // One and a half turns run down to the seat's tilt, so the die does not jump when
                // the resting one replaces it.
                flying.Rotation = 540 * (1 - t) + tilts[seat];
                flying.Scale = new Vector2(1 + .5f * MathF.Sin(t * MathF.PI));
                // Counts through the faces and ends on the rolled one. For face 5, halfway gives 1
                // + (4 + 7) % 6 = 6, and t = 1 gives 1 + 4 % 6 = 5.
                flying.PictureName = Picture(1 + (face - 1 + (int)MathF.Ceiling((1 - t) * 14)) % 6);
            }).With(Eases.Linear))
            .Join(cup.TurnTo(24, FlySeconds))
            .Call(() =>
            {
                // The flying die goes and the resting one appears in the same step, so there is
                // neither a gap nor a double.
                flying.Active = false;
                ShowDice(Dice.rezezErersValues);
                dice[seat].Punch(.12f, .25f, 2);
                // Seats count from 0 and the sounds from 1.
                AudioManager.I.PlayEffect($"xp_icon_fx{seat + 1}");
            })
            .Wait(seat == dice.Length - 1 ? .8f : .25f)
            .Call(done);
        movement.For(this);
    }

    /// <summary>
    /// Invariant, so that the name of the picture does not depend on the player's language.
    /// </summary>
    private static string Picture(int face) => string.Create(CultureInfo.InvariantCulture, $"die/ivory/{face}");

    private sealed record CountPlate : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Box(box, box.Height / 2, Palette.Brass700);
    }
}
