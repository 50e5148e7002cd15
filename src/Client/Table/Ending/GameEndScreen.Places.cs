/*
 * Lays the end screen out for the present window, again and again on the same nodes. Arrange runs
 * on a resize, on a change of language, and once in Initialize after GatherNews and ChooseButtons,
 * whose results it reads. It divides the news into cards and a shelf, measures the reason, hands
 * all that to an EndPlan, and sets the nodes at the heights the plan returns. StandScene,
 * ShowCards and ArrangeButtons do the same for their own parts.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// Where everything stands: in a column, or over the whole of a wide window. Both have the same nodes, so the window may be dragged at any moment.
public sealed partial class GameEndScreen
{
    /// <summary>From the end of what the opponent says to its tail.</summary>
    private const float WordsTail = 60;

    private static readonly TextStyle brassTitle = Styles.Display, quietTitle = Styles.Title.OnPicture();

    /// <summary>
    /// Keeps one card for each piece of news, so that a resize shows it again instead of building
    /// it anew. GatherNews empties this together with the children of cards; one without the other
    /// would leave cards that ShowCards cannot find or that have no parent.
    /// </summary>
    private readonly Dictionary<EndNews, EndCard> cardOf = [];
    private List<EndNews> news = [];
    /// <summary>
    /// May be null; Tools filters that out with OfType.
    /// </summary>
    private Button? offer;

    protected override void OnCreate()
    {
        base.OnCreate();
        // What is subscribed here has to be taken off in OnDestroy, or the stage would go on
        // calling a destroyed screen.
        Stage.Resized += Arrange;
        Stage.Input.Clicked += OnAnyClick;
    }

    protected override void OnDestroy()
    {
        Stage.Resized -= Arrange;
        Stage.Input.Clicked -= OnAnyClick;
        base.OnDestroy();
    }

    private void Arrange()
    {
        // A resize or a new language may come before any game has ended, when there is no result
        // to lay out.
        if (!initialized)
            return;
        var isWide = DeskPlan.Now != null;
        var width = Stage.Size.X + 2 * Stage.Side;
        // The page reaches over both sides by Stage.Side. With a stage of 400 and a side of 20 it
        // is 440 wide, and its middle is at 220.
        page.Left = page.Right = -Stage.Side;
        // The number of places depends on the width, so a piece of news may change between card
        // and shelf when the window is dragged.
        var (large, small) = GameEnding.Divide(news, EndPlan.CountPlaces(width, isWide));
        // Tools is a lazy query; the array fixes its answer before buttons change rows. This local
        // hides the row of the same name.
        var tools = Tools.ToArray();
        // What comes next in the levels is looked up only when there is no news at all; otherwise
        // it stays default, and the plan is told so.
        var next = large.Count + small.Count == 0 && level.Active ? LevelProgress.FindNext() : default;
        level.Dress(next);
        // The lamp at the end of the level's row reaches up to here.
        var reasonWidth = 592 - (level.Mark != null ? 2 * 60 : 0);
        // With a mark the text gets 592 - 120 = 472, 60 less on either side because it is centred.
        // It is measured at the width it will have; an empty reason takes no height.
        var reasonHeight = reason.Text == "" ? 0 : reason.Measure(reasonWidth).Y + 2;
        // The plan goes by what is active now, so ShowResult and ChooseButtons must have switched
        // gold, level and the buttons before.
        var plan = new EndPlan(width, Stage.Size.Y, isWide, new(IsFestive, large.Count, small.Count, level.Active, next != default, gold.Active, reasonHeight, controls.Active, tools.Length > 0));
        var middle = width / 2;

        StandScene(plan, middle);
        title.Style = (IsFestive ? brassTitle : quietTitle) with { Size = plan.TitleHeight - 8 - (isWide ? 0 : 2), LineHeight = plan.TitleHeight };
        Put(title, plan.TitleTop, plan.TitleHeight, isWide ? width - 2 * 80 : plan.PageWidth - 2 * 24);
        // At a festive end the line height, 66 with the heap and 56 without, equals the height the
        // row gets below. Change them together.
        goldText.Style = !IsFestive ? Styles.Title.OnPicture() with { Size = 32, LineHeight = 56, Color = Palette.Mist200 }
            : plan.HasHeap ? Styles.Display with { Size = 62, LineHeight = 66 } : Styles.Display with { Size = 48, LineHeight = 56 };
        goldCoin.Size = new Vector2(IsFestive ? 44 : 34);
        goldCoin.Active = !plan.HasHeap;
        heap.Active = plan.HasHeap;
        Put(gold, plan.GoldTop, plan.HasHeap ? 66 : 56, plan.PageWidth);
        // Keeps the proportion of 154 to 300: a breadth of 210 gives a height of 107.8.
        Put(heap, plan.HeapTop, 210 * 154 / 300f, 210);
        Put(reason, plan.ReasonTop, reasonHeight, reasonWidth);
        Put(level, plan.LevelTop, level.Height, 592);
        ShowCards(large, isWide);
        Put(cards, plan.CardsTop, EndCard.CardHeight, plan.PageWidth);
        shelf.Show(small, plan, width);
        Put(belongings, 16, 52, plan.PageWidth);
        ArrangeButtons(tools, plan, middle);

        // Places are counted from the edge where reading begins, so that all of them mirror.
        void Put(Node node, float top, float height, float breadth)
        {
            (node.Start, node.Top) = (middle - breadth / 2, top);
            node.Size = new Vector2(breadth, height);
        }
    }

    private void StandScene(EndPlan plan, float middle)
    {
        centrepiece.Stand(middle, plan);
        // The size has to be set first, as the next line reads it to centre the burst .56 of a
        // cup's width above the foot of the scene.
        burst.Size = plan.IsWide ? wideBurst : narrowBurst;
        (burst.Left, burst.Top) = (middle - burst.Width / 2, plan.SceneFoot - .56f * plan.CupWidth - burst.Height / 2);
        // With middle 220, FaceAside 120 and FaceSize 80, the user's picture starts at 60 and the
        // opponent's at 300.
        foreach (var (player, side) in new[] { (selfProfile, -1), (opponentProfile, 1) })
        {
            player.TakePlace(plan.FaceSize, plan.IsWide);
            (player.Start, player.Top) = (middle + side * plan.FaceAside - plan.FaceSize / 2, plan.FaceTop);
        }
        // Over the tea there is room for what the opponent says, but the cup has to be seen.
        message.Speaker = IsFestive ? Speaker.Below : Speaker.Behind;
        (message.End, message.Top) = IsFestive ? (middle - plan.FaceAside - WordsTail, plan.FaceTop - 74) : (middle - plan.FaceAside + plan.FaceSize / 2 + 14, plan.FaceTop + 8);
        // The words end WordsTail beyond the centre of the opponent's face, so a tail that far
        // from their end points at that centre.
        message.TailEnd = IsFestive ? WordsTail : null;
    }

    private void ShowCards(IReadOnlyList<EndNews> large, bool isWide)
    {
        // Cards of an earlier division stay in the row, hidden, until they are wanted again.
        foreach (var card in cardOf.Values)
            card.Active = false;
        foreach (var (place, one) in large.Index())
        {
            if (!cardOf.TryGetValue(one, out var card))
                cards.Children.Add(card = cardOf[one] = new EndCard(one));
            card.Active = true;
            // A card used again may stand anywhere among its siblings; this puts the shown ones in
            // front, in the order of the news.
            card.SiblingIndex = place;
            card.Width = large.Count == 1 ? 400 : isWide ? 300 : 288;
        }
        cards.Active = large.Count > 0;
    }

    /// <summary>All buttons but the main one, in their order.</summary>
    private IEnumerable<Button> Tools => new[] { closeBtn, nextButton, rematchButton, offer }.OfType<Button>().Where(button => button.Active && button != mainButton);

    /// <summary>In a column the small ones stand over the main one, in a wide window beside it.</summary>
    private void ArrangeButtons(Button[] small, EndPlan plan, float middle)
    {
        var height = plan.IsWide ? 100 : 92;
        Place(mainButton, buttons, ButtonSize.Large, plan.IsWide ? 34 : 32, height);
        // Place sets Grow to 1, so this must follow it.
        mainButton.Grow = plan.IsWide ? 1.9f : 1;
        buttons.Gap = 16;
        (buttons.Top, buttons.Height, buttons.Width) = (plan.MainTop, height, plan.IsWide ? small.Length > 0 ? 780 : 400 : plan.PageWidth);
        buttons.Start = middle - buttons.Width / 2;
        (tools.Top, tools.Height, tools.Width) = (plan.ToolsTop, 60, plan.PageWidth);
        tools.Start = middle - tools.Width / 2;
        tools.Active = !plan.IsWide && small.Length > 0;
        // With close, next and rematch, close stays large and the other two are stacked: 46 + 8 +
        // 46 fills the height of 100.
        beside.Active = plan.IsWide && small.Length > 2;
        foreach (var button in small)
            if (!plan.IsWide)
                Place(button, tools, ButtonSize.Medium, 20, 60);
            else if (beside.Active && button != closeBtn)
                Place(button, beside, ButtonSize.Small, 20, 46);
            else
                Place(button, buttons, ButtonSize.Large, 24, height);
        if (!plan.IsWide)
            return;
        closeBtn.SiblingIndex = 0;
        // The row begins with close, then the main button; if they are the same, it keeps the
        // first place.
        mainButton.SiblingIndex = closeBtn == mainButton ? 0 : 1;

        static void Place(Button button, Line row, ButtonSize format, float letters, float height)
        {
            // A button already in this row is not added again; one from another row moves over.
            if (button.Parent != row)
                row.Children.Add(button);
            (button.Format, button.LetterSize, button.Height, button.Grow) = (format, letters, height, 1);
        }
    }
}
