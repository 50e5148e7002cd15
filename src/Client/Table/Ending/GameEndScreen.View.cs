/*
 * Holds the nodes of the end screen and joins them into one tree, once, in the constructor.
 * Nothing gets its final place here: Arrange sets positions and sizes later, and Initialize,
 * ShowResult and ArrangeButtons switch parts on and off. DrawAhead is separate and static, so that
 * it can prepare the large pictures before a result is known.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

public sealed partial class GameEndScreen
{
    /// <summary>
    /// StandScene gives the burst one of these sizes, and DrawAhead prepares the picture in the
    /// same one. A size changed in only one of the two places would make the early drawing useless.
    /// </summary>
    private static readonly Vector2 narrowBurst = new(900), wideBurst = new(1600);

    /// <summary>The room behind it. It takes the place of the table at once.</summary>
    private readonly Node room = new() { Inset = 0 };

    /// <summary>All that stands in the room, as wide as the window.</summary>
    private readonly Node page = new() { Top = 0, Bottom = 0, CatchesPointer = true };

    private readonly TurningBurst burst = new();
    private readonly ConfettiRain confetti = new() { Inset = 0 };
    private readonly Centrepiece centrepiece = new();
    private readonly GameEndPlayerProfile selfProfile = new(isUser: true), opponentProfile = new(isUser: false);
    private readonly Locale title = new() { Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Sprite heap = new("wide/pot");
    /// <summary>
    /// Holds the coin and the amount from the start; ShowResult adds the ribbon with the stakes
    /// behind them when there is one.
    /// </summary>
    private readonly Row gold = new() { Justify = Align.Center, Gap = 10 };
    private readonly Sprite goldCoin = new("coin");
    /// <summary>
    /// Keeps the sign in front of the number in languages that read from right to left, too.
    /// </summary>
    private readonly Label goldText = new() { RightToLeft = false };

    /// <summary>A heavy loss costs more than one stake.</summary>
    private Ui.Components.Ribbon? stakes;
    /// <summary>
    /// Arrange measures this text to reserve its height, so a change to its style or number of
    /// lines moves what the plan places.
    /// </summary>
    private readonly Label reason = new() { Align = Align.Center, MaxLines = 2, Shrinks = true, Balances = true, Style = Styles.Body.OnPicture() with { Color = Palette.Mist200, LineHeight = 26 } };
    private readonly LevelProgress level = new();
    /// <summary>
    /// The gap and the height are the constants of EndPlan and EndCard, so that the row agrees with
    /// the layout reckoned from them.
    /// </summary>
    private readonly Row cards = new() { Gap = EndPlan.CardGap, Justify = Align.Center, Height = EndCard.CardHeight };
    private readonly EndShelf shelf = new();

    private readonly Counter purse = new("coin") { Width = 178, Height = 52 }, gems = new("gem") { Width = 124, Height = 52 };
    /// <summary>
    /// Built in the constructor because it contains other fields, which a field initializer may not
    /// refer to.
    /// </summary>
    private readonly Row belongings;

    /// <summary>Says what a button has done, between the purse and the edge: everything below is to be read or pressed.</summary>
    private readonly Locale noticeText = new() { Style = Styles.Small with { Color = Palette.Ivory100 }, Align = Align.Center, MaxLines = 2, Shrinks = true };
    private readonly Row notice;
    private readonly IconButton shareBtn = new(Icons.ShareVariant) { Name = "Share", Size = new Vector2(52) };
    /// <summary>
    /// Made in the constructor, since their handlers are methods of this instance.
    /// </summary>
    private readonly Button closeBtn, nextButton, rematchButton;
    private readonly Row buttons = new() { Gap = 16, Align = Align.Stretch }, tools = new() { Gap = EndPlan.ToolGap, Align = Align.Stretch };

    /// <summary>Two small buttons in the place of one.</summary>
    private readonly Column beside = new() { Gap = 8, Grow = 1, Align = Align.Stretch };

    private readonly HotKey nextStep = new(Key.Enter, Key.Space);

    /// <summary>All buttons that lead on.</summary>
    private readonly Node controls = new() { Inset = 0 };

    /// <summary>Where coins fly.</summary>
    private readonly Node coinLayer = new() { Inset = 0 };

    /// <summary>What the opponent says, beside his face.</summary>
    private readonly SpokenWords message = new() { IsNight = true, Style = Styles.Label, Active = false, Height = 54, MinWidth = 120, MaxWidth = 290 };

    public GameEndScreen()
    {
        Inset = 0;
        // Stays hidden while the game runs.
        Active = false;
        closeBtn = new Button("LOBBY", OnClickClose) { Name = "Close", Icon = Icons.Home };
        nextButton = new Button("NEXT", OnClickNextMatch) { Name = "Next", Counts = true };
        rematchButton = new Button("REMATCH", OnClickRematch) { Name = "Rematch", Icon = Icons.Handshake };
        selfProfile.Clicked += PlayerProfile.Open;
        // Lets the level beside the user's picture follow the one counted in the row.
        level.Rises = selfProfile.ProfileHolder.ShowLevel;
        opponentProfile.Clicked += PlayerProfile.Open;
        gold.Children.Add([goldCoin, goldText]);
        // Stays in this row for good; ArrangeButtons only switches it on when a wide window has
        // more than two small buttons.
        buttons.Children.Add(beside);
        // Only where they begin: ArrangeButtons moves them between tools, buttons and beside as
        // the window and the main button demand.
        tools.Children.Add([closeBtn, nextButton, rematchButton]);
        controls.Children.Add([tools, buttons, nextStep]);
        notice = new Row { Height = 52, Padding = (20, 0), Alpha = 0, Surface = new ToastSurface(), Children = { noticeText } };
        // The growing row in the middle takes all the width left over, which pushes the share
        // button to the edge and centres the notice in between. The notice is transparent at first
        // but keeps its room.
        belongings = new Row { Gap = 20, Height = 52, Padding = (10, 0, 0, 0), Children = { purse, gems, new Row { Grow = 1, Justify = Align.Center, Children = { notice } }, shareBtn } };
        shareBtn.Children.Add(new NativeShare { graphicsParent = [controls, belongings] });
        // The order runs from back to front: burst and confetti behind the scene, the opponent's
        // words and the flying coins over everything else.
        page.Children.Add([burst, confetti, centrepiece, selfProfile, opponentProfile, title, heap, gold, reason, level, cards, shelf, controls, belongings, message, coinLayer]);
        Children.Add([room, page]);
    }

    /// <summary>Has the pictures of the end drawn while the game still runs.</summary>
    public static void DrawAhead(Stage stage)
    {
        // Both rooms are prepared, as it is still open whether the end will be festive.
        stage.Backdrops.DrawAhead(NightRoom.Festive);
        stage.Backdrops.DrawAhead(NightRoom.Plain);
        // Without this picture in the catalog there is nothing to prepare. The size follows the
        // same test as in Arrange: no DeskPlan means a column and 900, otherwise 1600.
        if (stage.Catalog.Find<Picture>("burst/lit") is { } rays)
            stage.Images.DrawAhead(stage.Images.Get(rays, DeskPlan.Now == null ? narrowBurst : wideBurst));
    }
}
