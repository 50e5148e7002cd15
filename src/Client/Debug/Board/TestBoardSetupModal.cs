/*
 * Turns the board that a tester arranges into the starting position of a game configuration.
 * Initialize fits the page to the game it is opened for, and presets, drags, the slider and the
 * owner buttons then change the TestPointHandlers, which hold the live counts. Play checks that
 * both sides have their full number of checkers, reads the places into a Position and writes it to
 * the configuration before it runs the callback. A tournament keeps two positions, and
 * qualifierState tells which of them the screen stands for.
 */
using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Debugging;

/// <summary>Lets a tester begin a game from any position. A tournament has two of them, for its first games and for the last.</summary>
public sealed partial class TestBoardSetupModal : BaseModal
{
    private const int UsualBotJoinDelay = 2;

    private TestBoardSetupModalData data = null!;
    private TestPointHandler? selectedPointHandler;
    /// <summary>
    /// Null until the first opening, so that opening always differs from the game's room type and
    /// loads setup 0.
    /// </summary>
    private RoomType? shownFor;
    private bool qualifierState = true;   // the board on the screen is that of the first games
    private Position? qualifierBoard, finalBoard;
    private int multCount = 1;

    /// <summary>
    /// The caller's own object, changed in place, so the caller finds the tester's choices in it
    /// once the callback runs.
    /// </summary>
    private GameConfiguration gameConfiguration => data.gameConfiguration;

    /// <summary>
    /// Each side must match exactly, with the bar and the trays counted in. A surplus on one side
    /// can't make up for a lack on the other.
    /// </summary>
    private bool HasAllTokens => Enumerable.Range(0, 2).All(player => GetTokenCounts(player) == gameConfiguration.GetTokenCount());

    private IEnumerable<TestPointHandler> Places => testPointHandlers.Append(userTestBar).Append(oppoTestBar).Append(userTestBearOff).Append(oppoTestBearOff);

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        this.data = (TestBoardSetupModalData)data!;
        Choose(null);
        // There is a fixed number of preset buttons, and those beyond the setups of this room type
        // are hidden.
        foreach (var (i, button) in presetBoards.Index())
            button.Active = i < BoardSetup.For(gameConfiguration.roomType).Count;
        boardText.Active = gameConfiguration.gameMode == GameMode.Puzzles;
        phases.Active = gameConfiguration.matchType == MatchType.Tournament;
        // The board is left as it was, unless the game has other checkers now.
        if (shownFor != gameConfiguration.roomType)
            ChooseBoardSetup(0);
        shownFor = gameConfiguration.roomType;
        ShowPhase();
        // XPMultiplierChange is called directly after the reset, so multCount and its label follow
        // the slider without waiting for an event.
        xpSlider.Value = 0;
        XPMultiplierChange();
        botJoinDelayInput.Text = UsualBotJoinDelay.ToString(CultureInfo.InvariantCulture);
    }

    public void ChooseBoardSetup(int index)
    {
        // The null test skips a missing setup and leaves the board as it stands.
        if (BoardSetup.For(gameConfiguration.roomType).ElementAtOrDefault(index) is { } setup)
            InitialzeWithSetup(setup);
    }

    public int GetTokenCounts(int player) => Places.Where(place => place.playerIndex == player).Sum(static place => place.tokenCount);

    public void OnDragValueChange() => totals.Text = string.Create(CultureInfo.InvariantCulture,
        $"Ivory {GetTokenCounts(0)}, night {GetTokenCounts(1)} of {gameConfiguration.GetTokenCount()}");

    public void OpenSlider(TestPointHandler place)
    {
        // The place is chosen before the slider is set, because SliderValueChange writes to the
        // chosen place. In the other order, a change raised by the setter would land on the place
        // chosen before.
        Choose(place);
        slider.Value = place.tokenCount;
        ShowCount();
    }

    private void InitialzeWithSetup(BoardSetup setup)
    {
        foreach (var place in testPointHandlers)
        {
            // The sign carries the owner: 5 becomes five checkers of player 0, and -3 becomes
            // three of player 1. An empty point, 0, goes to player 1 with no checkers, which adds
            // nothing to either total.
            var count = setup.pointerTokenCounts[place.pointIndex];
            place.OnValueChange(Math.Abs(count), count < 1 ? 1 : 0);
        }
        userTestBar.OnValueChange(setup.barTokenCounts0);
        oppoTestBar.OnValueChange(setup.barTokenCounts1);
        userTestBearOff.OnValueChange(setup.bearOffTokenCounts0);
        oppoTestBearOff.OnValueChange(setup.bearOffTokenCounts1);
        Choose(null);
        OnDragValueChange();
    }

    private void Choose(TestPointHandler? place)
    {
        // The old mark is cleared before the new one is set, so choosing the same place again
        // leaves it marked.
        selectedPointHandler?.IsChosen = false;
        selectedPointHandler = place;
        place?.IsChosen = true;
        hint.Active = place == null;
        sliderRow.Active = place != null;
        ShowOwner();
    }

    private void SelectToken(int player)
    {
        // Passes the present count back, so the checkers change sides and their number stays. The
        // totals must be redrawn, as both sides may have changed.
        selectedPointHandler!.OnValueChange(selectedPointHandler.tokenCount, player);
        ShowOwner();
        OnDragValueChange();
    }

    private void SliderValueChange(float value)
    {
        // The cast drops the fraction, so 7.9 gives 7. No player is passed, so the place keeps its
        // owner. The slider row is hidden while nothing is chosen, hence the null-forgiving
        // operator.
        selectedPointHandler!.OnValueChange((int)value);
        ShowCount();
        OnDragValueChange();
    }

    private void ShowCount() => sliderCount.Text = string.Create(CultureInfo.InvariantCulture, $"TOKENS: {selectedPointHandler!.tokenCount}");

    private void XPMultiplierChange()
    {
        multCount = (int)xpSlider.Value;
        multCountText.Text = string.Create(CultureInfo.InvariantCulture, $"XP x {multCount}");
    }

    private void OnClickQualifier() => SwitchPhase(toQualifier: true, "Incorrect token count in Final");

    private void OnClickFinal() => SwitchPhase(toQualifier: false, "Incorrect token count in Qualifier");

    /// <summary>Keeps the board of the phase that was edited. It stays on the screen, to begin the other one with.</summary>
    private void SwitchPhase(bool toQualifier, string complaint)
    {
        if (qualifierState == toQualifier)
            return;
        // The complaint names the phase being left, since its board is the one on the screen and
        // is about to be kept.
        if (!HasAllTokens)
        {
            Tell(complaint);
            return;
        }
        // Has to come before qualifierState changes, because KeepBoard uses that flag to decide
        // which phase gets the board.
        KeepBoard();
        qualifierState = toQualifier;
        ShowPhase();
    }

    private void KeepBoard()
    {
        if (qualifierState)
            qualifierBoard = ReadBoard();
        else
            finalBoard = ReadBoard();
    }

    private void OnClickClose()
    {
        data.closeCallback?.Invoke();
        CloseModal();
    }

    private void OnClickDone()
    {
        if (!HasAllTokens)
        {
            Tell("Incorrect token count");
            return;
        }
        gameConfiguration.customBoardSetup = true;
        // An empty field gives NotGiven, -1, and so the usual 2 seconds, while "5" gives 5. Text
        // that is no number shows a message and gives 0.
        gameConfiguration.customBotJoinDelay = CustomExtentions.ConvertTextToInt(botJoinDelayInput.Text) is var delay and not CustomExtentions.NotGiven ? delay : UsualBotJoinDelay;
        gameConfiguration.customXpMult = multCount;
        if (customBoardInput.Text != "")
            gameConfiguration.initialBoardSetup = customBoardInput.Text;
        var first = ReadBoard();
        if (gameConfiguration.matchType == MatchType.Tournament)
        {
            // Stores the screen's board under its phase first, because ReadPreset replaces what is
            // on the screen. With the qualifier shown and the final never kept, the qualifier gets
            // the tester's board and the final gets setup 0.
            KeepBoard();
            first = qualifierBoard ??= ReadPreset();
            finalBoard ??= ReadPreset();
            (gameConfiguration.finalTokenPoints, gameConfiguration.finalTokenStates) = (finalBoard.Points, finalBoard.States);
        }
        (gameConfiguration.initialTokenPoints, gameConfiguration.initialTokenStates) = (first.Points, first.States);
        // The configuration is complete by now, and the page is closed before the callback can
        // open something else.
        CloseModal();
        data.callback();
    }

    /// <summary>The usual start, for a phase that the tester has not looked at.</summary>
    private Position ReadPreset()
    {
        ChooseBoardSetup(0);
        return ReadBoard();
    }

    private Position ReadBoard() => new(
        Enumerable.Range(0, 2).ToDictionary(static player => player, GetTokenPoints),
        Enumerable.Range(0, 2).ToDictionary(static player => player, GetTokenStates));

    /// <summary>
    /// Points and states are read in the same order, so entry i of both lists describes the same
    /// checker. One checker on the bar and two on point 5 give the points -1, 5, 5.
    /// </summary>
    private List<int> GetTokenPoints(int player) => Read(player, static place => place.pointIndex);

    private List<int> GetTokenStates(int player) => Read(player, static place => (int)place.tokenState);

    /// <summary>One entry for each checker: those on the bar come first, then those that are borne off.</summary>
    private List<int> Read(int player, Func<TestPointHandler, int> value) =>
    [
        .. from place in (TestPointHandler[])[userTestBar, oppoTestBar, userTestBearOff, oppoTestBearOff, .. testPointHandlers]
           where place.playerIndex == player
           from _ in Enumerable.Range(0, place.tokenCount)
           select value(place),
    ];

    private static void Tell(string message) => ModalManager.I.OpenFloatMessage(message);

    /// <summary>By seat, one entry for each checker.</summary>
    private sealed record Position(Dictionary<int, List<int>> Points, Dictionary<int, List<int>> States);
}
