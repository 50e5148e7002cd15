/*
 * Builds the bracket page and keeps its words in step with the game. The constructor makes the
 * three rooms, lays them with the rails on the board, and puts the result screen and the veil over
 * it. ShowTerms fills in the arena and the prizes from the chosen bet, for this page and for the
 * result screen. ShowNotice works out afresh, from the rooms, the decided games, the running
 * countdown and the tournament's state, what the notice says and which game can be watched; it is
 * to be called after a change to one of these.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

public sealed partial class TournamentMatchingScreen
{
    private const float Margin = 24, BoardFoot = 10, BoardTop = 272, Scenery = .4f, Foot = .75f, DigitPop = 1.25f, PopSeconds = .25f;
    private const float SeatRadius = 52, SeatMiddle = 442, FinalistRadius = 62, FinalistMiddle = 132;

    public static readonly Vector2 BoardSize = new(592, 634);

    /// <summary>
    /// Seats stand in the order 2 * room + seat, which the rails share. Each finalist stands midway
    /// over his pair: (82 + 218) / 2 = 150 and (374 + 510) / 2 = 442.
    /// </summary>
    private static readonly float[] seatsAt = [82, 218, 374, 510], finalistsAt = [150, 442];
    private static readonly TextStyle onWood = new() { Size = 18, LineHeight = 24, Weight = 600, Color = new(0xFFFFE3A0) };

    private readonly Locale arenaName = new() { Style = Styles.Small with { Color = Palette.Mist200 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Label firstPrize = Prize(Palette.Brass300), secondPrize = Prize(Palette.Ivory100);
    /// <summary>
    /// One rail for each qualifier seat, in the order of seatsAt, so that room 1, seat 0 has rail
    /// 2.
    /// </summary>
    private readonly LitRail[] rails = [.. seatsAt.Select(static (_, i) => new LitRail($"{i + 1}", 436, 150))];
    /// <summary>
    /// The two qualifiers come first and the final last, at index QualifierRooms. Other code relies
    /// on this order.
    /// </summary>
    private readonly TournamentMatchingRoom[] rooms;
    private readonly Node board;
    private readonly Button watch = new() { Name = "Watch", Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true, Icon = Icons.Eye, Left = 32, Right = 32, Height = 76 };
    private readonly Locale notice = new() { Style = Styles.Small with { Size = 18, LineHeight = 24 }, Align = Align.Center, Balances = true, Left = 32, Right = 32 };
    private readonly Label digits = new() { Name = "Countdown", Style = Styles.Display with { Size = 84, LineHeight = 92 }, Align = Align.Center, Left = 0, Right = 0, Active = false };
    private readonly TournamentResultScreen result = new();
    private readonly Node veil = new() { Inset = 0, Surface = new Veil(), TakesInput = false, Active = false };
    /// <summary>
    /// Set by ShowNotice and read when the button is clicked, so the click goes to the game that is
    /// offered at that moment.
    /// </summary>
    private TournamentMatchingRoom? watchable;

    /// <summary>
    /// A new array at each call, but with the same room objects in it, so changes to a room are
    /// seen everywhere.
    /// </summary>
    private TournamentMatchingRoom[] Qualifiers => rooms[..QualifierRooms];

    public TournamentMatchingScreen()
    {
        Inset = 0;
        CatchesPointer = SpansWindow = true;
        Surface = NightRoom.Plain with { Lamp = .5f };
        // The rooms must exist before the board is made, because the board takes them as children.
        rooms =
        [
            MakeRoom(0, "FIRST_MATCH"), MakeRoom(1, "SECOND_MATCH"),
            new(QualifierRooms, "FINAL", [.. finalistsAt.Select(static x => new TournamentSeat(x, FinalistMiddle, FinalistRadius, 90, 148, showsLevel: true))],
                new() { Style = onWood with { Size = 22, LineHeight = 34, Weight = 800 }, Align = Align.Center, MaxLines = 1, Shrinks = true, Left = 226, Width = 140, Top = 222 }),
        ];
        board = new Node
        {
            Left = Margin,
            Size = BoardSize,
            Children = { new Sprite("modes/tournament/board") { Left = 0, Top = 0, Size = BoardSize + new Vector2(0, BoardFoot) }, rails, rooms },
        };
        watch.Clicked += () => watchable?.AddSpectator();
        Children.Add(
        [
            new Sprite("burst") { Size = new Vector2(420), Left = 110, Alpha = .8f }.At(36, Scenery),
            MakePrize("WINNER", firstPrize, Margin), MakePrize("FINALIST", secondPrize, 416),
            board.At(BoardTop, Scenery),
            new Sprite("trophy") { Size = new Vector2(170, 194), Left = 235 }.At(98, Scenery),
            new Row
            {
                Left = Margin,
                Right = Margin,
                Top = Margin,
                Gap = 12,
                Children =
                {
                    new IconButton(Icons.Close, static () => Manager.GameQuit()) { Name = "Close" },
                    new Column { Grow = 1, Children = { new Locale("TOURNAMENT") { Style = Styles.Title with { Size = 30, LineHeight = 36 }, MaxLines = 1, Shrinks = true }, arenaName } },
                    new IconButton(Icons.InformationVariant, TournamentInfo.Open) { Name = "Info" },
                },
            },
            watch.At(940, Foot), notice.At(1040, Foot), digits.At(934, Foot),
            result, veil,
        ]);
        // The table is not seen before the bracket, which may wait for the server's answer.
        Active = Manager.Kind is TournamentGameKind;
        // The terms come from the game's configuration, which is read without a null check, so
        // they are filled in here just for a tournament. Otherwise Initialize does it later.
        if (Active)
            ShowTerms();
        ShowNotice();
    }

    /// <summary>
    /// Takes the room's own pair out of seatsAt: room 1 skips two and gets 374 and 510. Its title
    /// begins at 24 + 292 = 316 and is 252 wide, so its middle is 442, the same as that of the
    /// pair.
    /// </summary>
    private static TournamentMatchingRoom MakeRoom(int room, string title) => new(room, title,
        [.. seatsAt.Skip(2 * room).Take(2).Select(static x => new TournamentSeat(x, SeatMiddle, SeatRadius, 68, 116, showsLevel: false))],
        new() { Style = onWood, Align = Align.Center, MaxLines = 1, Shrinks = true, Left = 24 + 292 * room, Width = 252, Top = 562 });

    private static Label Prize(SkiaSharp.SKColor color) => new() { Style = Styles.Title with { LineHeight = 42, Color = color } };

    private static Column MakePrize(string title, Label amount, float left) => new Column
    {
        Left = left,
        Width = 200,
        Children =
        {
            new Locale(title) { Style = Styles.Small with { Size = 18, LineHeight = 24, Color = Palette.Mist200 }, MaxLines = 1, Shrinks = true },
            new Row { Gap = 8, Children = { new Sprite("coin") { Size = new Vector2(34) }, amount } },
        },
    }.At(166, Scenery);

    private void ShowTerms()
    {
        // A bet that is not a tournament's gives an empty option instead of a failure.
        var option = Manager.gameConfiguration!.GetBetOption() as TournamentOption ?? new();
        arenaName.Text = $"{LocaleManager.I.GetLocaleString(option.arenaDisplayName ?? "")} · {LocaleManager.I.GetLocaleString("FOUR_PLAYERS")}";
        // Winnings are a multiple of the stake: 3 with a stake of 2500 gives 7500. The cast comes
        // before the multiplication, so the product is reckoned as a double.
        firstPrize.Text = NumberFormatter.ToSimpleK((double)option.firstPlayerWinnings * option.betAmount);
        secondPrize.Text = NumberFormatter.ToSimpleK((double)option.secondPlayerWinnings * option.betAmount);
        // This also hides the result screen, so ShowTerms must not be called while a result is to
        // be seen.
        result.Initialize(option);
    }

    /// <summary>
    /// The countdown calls this again and again with the same digit. Leaving early when the text is
    /// unchanged makes a digit pop once, when it appears, and not start its pop anew at every call.
    /// </summary>
    private void ShowDigit(int digit)
    {
        var text = $"{digit}";
        if (digits.Text == text)
            return;
        digits.Text = text;
        digits.Scale = new Vector2(DigitPop);
        digits.ScaleTo(1, PopSeconds);
    }

    /// <summary>Says what the user waits for, and offers him the game that can be watched meanwhile.</summary>
    private void ShowNotice()
    {
        // The rooms are brought up to date first; the rest of the method then picks from them.
        foreach (var room in rooms)
            room.ShowState();
        var isCounting = countdown != null;
        // The search runs from the end, so the final is preferred to a qualifier. A room counts
        // when it has its spectator icon and both players, and during a countdown nothing is
        // offered.
        watchable = isCounting ? null : Array.FindLast(rooms, static room => room is { HasSpectateIcon: true, IsFull: true });
        watch.Active = watchable != null;
        if (watchable is { Seats: [var one, var other] })
            watch.Text = LocaleManager.I.GetLocaleString("WATCH_MATCH", ("ONE", one.Player?.name ?? ""), ("TWO", other.Player?.name ?? ""));
        var isFinalNext = decided.All(static isDecided => isDecided);
        // The order of the cases matters: the tournament's state is asked first, and whether the
        // user has won or lost decides just when neither matching, the finals nor the end applies.
        // Without a tournament the notice is that of matching.
        notice.SetLocaleText(Current switch
        {
            null or { tournamentState: TournamentState.Matching } => isCounting ? "TOURN_BEGINS" : "TOURN_FILLING",
            { tournamentState: TournamentState.Finals } => "TOURN_FINAL_ON",
            { tournamentState: TournamentState.Over } => "",
            { selfWon: true } => isFinalNext ? "TOURN_FINAL_BEGINS" : "TOURN_IN_FINAL",
            _ => isFinalNext ? "TOURN_FINAL_BEGINS" : "TOURN_OUT",
        });
    }

    private sealed record Veil : Surface
    {
        public override float Bleed => 0;

        /// <summary>
        /// Widened by 4000 to the left and to the right, so that it also covers the window beside
        /// the page; the height stays as it is.
        /// </summary>
        public override void Draw(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect box) => canvas.Box(SkiaSharp.SKRect.Inflate(box, 4000, 0), 0, Palette.Night950);
    }
}
