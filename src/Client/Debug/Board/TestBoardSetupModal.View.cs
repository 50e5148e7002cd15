/*
 * Builds the full-screen page on which a tester sets up a board, and holds the controls that the
 * logic of the class reads and updates. Build makes a TestPointHandler for each point, for each
 * half of the bar and for each tray, then stacks the rows of presets, phases, sliders and text
 * fields around the board. Input leaves through the wired events, and state comes back through
 * ShowPhase and ShowOwner, which repaint buttons from qualifierState and selectedPointHandler.
 * Build has to run before Initialize, which uses the nodes made here.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Debugging;

public sealed partial class TestBoardSetupModal
{
    private const int MostPresets = 6, MostXpMultiplier = 20;
    /// <summary>
    /// RowHeight serves both the hint and the slider row, because Choose shows one and hides the
    /// other. Equal heights keep the rows below them in place.
    /// </summary>
    private const float BoardScale = .9f, RowHeight = 48;

    private readonly List<Button> presetBoards = [];
    /// <summary>
    /// Holds the points alone, added from 0 upwards, so the position in the list equals the point's
    /// index. Places joins the bar halves and trays to them.
    /// </summary>
    private readonly List<TestPointHandler> testPointHandlers = [];
    private readonly Label totals = new() { Style = Styles.Label, Align = Align.Center };
    private readonly Label sliderCount = new() { Style = Styles.Label, Width = 128 };
    private readonly Label hint = new("Tap a place to fill it, or drag to the right and to the left") { Style = Styles.Small, Align = Align.Center, Height = RowHeight };
    /// <summary>
    /// The maximum is one side's full set, since a whole side may be piled on one place. Drags in
    /// TestPointHandler stop at the same number.
    /// </summary>
    private readonly Slider slider = new() { Name = "Tokens", Maximum = BoardPlan.CheckersOfASide, Grow = 1 };
    private readonly Row tokenSelector = new() { Gap = 8 };
    private readonly OwnerButton tokenOption1 = new("ivory"), tokenOption2 = new("night");
    private readonly Slider xpSlider = new() { Name = "Xp", Minimum = 1, Maximum = MostXpMultiplier, Grow = 1 };
    private readonly Label multCountText = new() { Style = Styles.Label, Width = 128 };
    private readonly TextField botJoinDelayInput = new() { Name = "BotJoinDelay", Style = Styles.Label, WholeNumbers = true, CharacterLimit = 4, Grow = 1, Height = 44 };
    private readonly TextField customBoardInput = new() { Name = "BoardText", Style = Styles.Label, Placeholder = "Or as text: 6*5 8*3 13*5 24*2 / 1", Grow = 1, Height = 44 };
    /// <summary>
    /// These stay null until Build assigns them, so nothing that uses Places may run earlier.
    /// </summary>
    private TestPointHandler userTestBar = null!, oppoTestBar = null!, userTestBearOff = null!, oppoTestBearOff = null!;
    private Node phases = null!, boardText = null!, sliderRow = null!;
    private Button qualifier = null!, final = null!;

    protected override void Build()
    {
        isFullScreenModal = true;
        // Places are positioned in BoardPlan units and the finished board is scaled as a whole.
        // The row that holds it multiplies its height by the same BoardScale, so the two must
        // change together.
        var board = new Node { Size = new Vector2(BoardPlan.Width, BoardPlan.Height), Scale = new Vector2(BoardScale), Children = { new Sprite("board") { Inset = 0 } } };
        for (var point = 0; point < BoardPlan.Points; point++)
            testPointHandlers.Add(TestPointHandler.OfPoint(this, point));
        foreach (var place in testPointHandlers)
            board.Children.Add(place);
        board.Children.Add(userTestBar = TestPointHandler.OfBar(this, 0));
        board.Children.Add(oppoTestBar = TestPointHandler.OfBar(this, 1));
        board.Children.Add(userTestBearOff = TestPointHandler.OfTray(this, 0));
        board.Children.Add(oppoTestBearOff = TestPointHandler.OfTray(this, 1));
        tokenOption1.Clicked += () => SelectToken(0);
        tokenOption2.Clicked += () => SelectToken(1);
        slider.Changed += SliderValueChange;
        // The event's value is ignored because XPMultiplierChange reads the slider itself, which
        // lets Initialize call the same method without an event.
        xpSlider.Changed += _ => XPMultiplierChange();
        tokenSelector.Children.Add(tokenOption1);
        tokenSelector.Children.Add(tokenOption2);
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain,
            CatchesPointer = true,
            Children =
            {
                new Column
                {
                    Left = 24,
                    Right = 24,
                    Top = 16,
                    Gap = 8,
                    Align = Align.Stretch,
                    Children =
                    {
                        new Row
                        {
                            Gap = 16,
                            Children =
                            {
                                new IconButton(Icons.ArrowLeft, OnClickClose) { Name = "Back" },
                                new Label("Test board") { Style = Styles.Heading, Grow = 1 },
                                new Button("Play", OnClickDone) { Name = "Done", Height = 56, MinWidth = 150 },
                            },
                        },
                        Presets(),
                        (phases = new Row { Gap = 8, Children = { (qualifier = Phase("Qualifier", OnClickQualifier)), (final = Phase("Final", OnClickFinal)) } }),
                        new Node { Height = BoardPlan.Height * BoardScale, Children = { board } },
                        totals,
                        hint,
                        (sliderRow = new Row { Gap = 10, Height = RowHeight, Children = { sliderCount, slider, tokenSelector } }),
                        new Row { Gap = 10, Height = RowHeight, Children = { multCountText, xpSlider } },
                        new Row
                        {
                            Gap = 12,
                            Children = { new Label("Bot joins after s") { Style = Styles.Body }, Well(botJoinDelayInput) },
                        },
                        (boardText = Well(customBoardInput)),
                    },
                },
            },
        });
    }

    private Row Presets()
    {
        var row = new Row { Gap = 8 };
        for (var i = 0; i < MostPresets; i++)
        {
            // A for loop has one variable for the whole run, so a lambda that captured i would see
            // 6 by the time of a click. The copy gives each button its own index, so the button
            // labelled 1 loads setup 0.
            var index = i;
            var button = new Button($"{i + 1}", () => ChooseBoardSetup(index)) { Name = $"Preset{i}", Kind = ButtonKind.Second, Format = ButtonSize.Small, Grow = 1 };
            presetBoards.Add(button);
            row.Children.Add(button);
        }
        return row;
    }

    private static Button Phase(string name, Action clicked) => new(name, clicked) { Name = name, Format = ButtonSize.Small, Grow = 1 };

    private static Row Well(TextField field) => new() { Height = 44, Grow = 1, Padding = (12, 0), Surface = new WellSurface(), Children = { field } };

    private void ShowPhase()
    {
        qualifier.Kind = qualifierState ? ButtonKind.Main : ButtonKind.Quiet;
        final.Kind = qualifierState ? ButtonKind.Quiet : ButtonKind.Main;
    }

    private void ShowOwner()
    {
        // The owner can be changed on a point alone, as each bar half and tray belongs to a fixed
        // player. With nothing chosen the pattern fails on null, which hides the selector and
        // leaves both buttons unmarked.
        tokenSelector.Active = selectedPointHandler is { tokenState: TokenState.OnBoard };
        tokenOption1.IsChosen = selectedPointHandler is { playerIndex: 0 };
        tokenOption2.IsChosen = selectedPointHandler is { playerIndex: 1 };
    }

    /// <summary>Whose checkers lie on the chosen point.</summary>
    private sealed class OwnerButton : Pressable
    {
        public OwnerButton(string color)
        {
            Name = color;
            Size = new Vector2(48);
            CatchesPointer = true;
            Children.Add(new Sprite($"checker/{color}") { Size = new Vector2(36) });
        }

        /// <summary>
        /// Can be set but not read: the choice itself lives in the selected place's playerIndex,
        /// and ShowOwner copies it here. A null surface takes the highlight away.
        /// </summary>
        public bool IsChosen { set => Surface = value ? new PanelSurface(14) { Chosen = true } : null; }

        protected override void Refresh() => Scale = new Vector2(IsPressed ? .95f : 1);
    }
}
