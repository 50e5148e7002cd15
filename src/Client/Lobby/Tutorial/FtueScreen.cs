using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>What the lesson can show over the board.</summary>
public enum PopupTypeEnum
{
    TokenBlocked = 0,
    FantasticPopup = 1,
    GreatRollPopup = 2,

    /// <summary>One line that says what to do.</summary>
    MoveOneDice = 3,
    TitleTextPrompt = 4,
}

/// <summary>Lies over the table during the scripted first game: its explanations, one at a time, and the way out of it.</summary>
public sealed class FtueScreen : Node
{
    private const float PopSeconds = .25f;

    /// <summary>Where a prompt ends that stands between the dice and full points, and where one begins below the dice.</summary>
    private const float AboveDice = BoardPlan.Height - 298, BelowDice = 376;

    /// <summary>The middle of a prompt on a large board, from the board's left edge.</summary>
    private const float BetweenDice = 261, BesideTrainersDice = 390;

    private readonly TextPromptPopup tokenBlocked = Prompt(), greatRoll = Prompt(), moveOneDice = Prompt(), titleText = Prompt();
    private readonly WayHome tutorialArrow = new() { Inset = 0, Active = false };
    private readonly Button skipButton = new("SKIP") { Name = "Skip", Kind = ButtonKind.Quiet, Format = ButtonSize.Small, End = 16, Active = false };
    private readonly Dictionary<PopupTypeEnum, Node> popups;

    /// <summary>Lies over the board. What lies on it is as large as the checkers; texts keep their size.</summary>
    private readonly Node board, arrowPlace;
    private DeskPlan? desk;
    private bool areLow;
    private Node? prevPopup;
    private bool skippedOnce;

    public FtueScreen()
    {
        Inset = 0;
        tokenBlocked.UpdateTitle("FTUE_BLOCKED");
        tokenBlocked.UpdatePrompt("FTUE_BLOCKED_MSG");
        greatRoll.UpdateTitle("FTUE_GREAT_ROLL");
        greatRoll.UpdatePrompt("FTUE_GREAT_ROLL_MSG");
        var fantastic = new FantasticPopup(OnSkipTutorialClick) { Inset = 0, Active = false };
        skipButton.Clicked += OnSkipTutorialClick;
        popups = new()
        {
            [PopupTypeEnum.TokenBlocked] = tokenBlocked,
            [PopupTypeEnum.FantasticPopup] = fantastic,
            [PopupTypeEnum.GreatRollPopup] = greatRoll,
            [PopupTypeEnum.MoveOneDice] = moveOneDice,
            [PopupTypeEnum.TitleTextPrompt] = titleText,
        };
        arrowPlace = new Node { Size = new(BoardPlan.Width, BoardPlan.Height), IsMagnified = true, Children = { tutorialArrow } };
        board = new Node { KeepsDirection = true, Children = { arrowPlace, tokenBlocked, greatRoll, moveOneDice, titleText } };
        Children.Add([board, skipButton]);
        Children.Add(fantastic);
    }

    /// <summary>Follows the board to where it lies in the present window.</summary>
    internal void TakePlace(DeskPlan? plan)
    {
        desk = plan;
        arrowPlace.Scale = new(plan?.BoardScale ?? 1);
        if (plan == null)
        {
            (board.Left, board.Size) = (4, new(BoardPlan.Width, BoardPlan.Height));
            board.At(196, .4f);
            skipButton.End = 16;
            skipButton.At(24, .08f);
        }
        else
        {
            board.In(plan.Board with { Left = plan.Board.Left - Stage.Side, Right = plan.Board.Right - Stage.Side });
            (skipButton.AnchorMin, skipButton.AnchorMax, skipButton.Top) = (new(0), new(1), 21);
            skipButton.End = Stage.IsRightToLeft ? plan.Column.Left - Stage.Side : Stage.Side + 640 - plan.Column.Right;
        }
        PlacePrompts();
    }

    /// <summary>Without a title it is the one-line prompt that gets the text.</summary>
    public void UpdatePromptPoppup(string prompt, string title = "")
    {
        var popup = title == "" ? moveOneDice : titleText;
        popup.UpdatePrompt(prompt);
        popup.UpdateTitle(title);
    }

    /// <summary>One at a time: whatever was shown before goes.</summary>
    public void TogglePopUp(PopupTypeEnum type, bool show)
    {
        var popup = popups[type];
        if (prevPopup != popup)
            prevPopup?.Active = false;
        prevPopup = popup;
        if (!show || popup is FantasticPopup)
            popup.Active = show;
        else if (!popup.Active)
            popup.ScaleUpAndActivate(PopSeconds);
    }

    /// <summary>From now on the explanations leave the upper half of the bar free, where the trainer's checker will wait.</summary>
    public void LowerPrompts()
    {
        areLow = true;
        PlacePrompts();
    }

    /// <summary>On a large board they stand between the points and between the players' dice; when the trainer has rolled, beside his.</summary>
    private void PlacePrompts()
    {
        foreach (var prompt in popups.Values.OfType<TextPromptPopup>())
        {
            prompt.IsLarge = desk != null;
            if (desk == null)
            {
                (prompt.Left, prompt.Right) = (float.NaN, float.NaN);
                (prompt.AnchorMin, prompt.AnchorMax) = (new(0), new(1));
                (prompt.Top, prompt.Bottom) = areLow ? (BelowDice, float.NaN) : (float.NaN, AboveDice);
                continue;
            }
            (prompt.Top, prompt.Bottom) = (float.NaN, float.NaN);
            prompt.AnchorMin = prompt.AnchorMax = new((prompt == tokenBlocked ? BesideTrainersDice : BetweenDice) / BoardPlan.Width, .5f);
        }
    }

    public void ToggleArrow(bool show) => tutorialArrow.Active = show;

    public void EnableSkipButton(bool enabled) => skipButton.Active = enabled;

    private void OnSkipTutorialClick()
    {
        if (skippedOnce)
            return;
        skippedOnce = true;
        TutorialManager.I.SkipTutorialAndStartBetGame(fromPopup: false);
    }

    private static TextPromptPopup Prompt() => new() { Active = false };
}
