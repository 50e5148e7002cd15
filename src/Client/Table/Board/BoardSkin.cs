using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The empty board, put together from parts that each board has its own pictures of.</summary>
internal sealed class BoardSkin : Node
{
    public const string Standard = "Rookie";
    private const string Boards = "Sprites/Boards/LocalArenaBoards";

    /// <summary>Where the halves of the frame only met, a slit would run through the board at some sizes of the window.</summary>
    private const float Overlap = 2;

    public static readonly SKRect PlayArea = new(BoardPlan.LeftHalf, BoardPlan.Top, BoardPlan.Rail, BoardPlan.Bottom);
    public static readonly SKRect LeftFrame = new(0, 0, BoardPlan.Bar + BoardPlan.BarWidth / 2, BoardPlan.Height);
    public static readonly SKRect RightFrame = new(LeftFrame.Right - Overlap, 0, BoardPlan.Width, BoardPlan.Height);
    public static readonly SKRect UpperTray = SKRect.Create(BoardPlan.Tray, BoardPlan.Top, BoardPlan.TrayWidth, BoardPlan.TrayHeight);
    public static readonly SKRect LowerTray = SKRect.Create(BoardPlan.Tray, BoardPlan.Bottom - BoardPlan.TrayHeight, BoardPlan.TrayWidth, BoardPlan.TrayHeight);

    private static readonly (string Name, SKRect Box)[] plan =
    [
        ("board_play_area_new", PlayArea), ("board_frame_left", LeftFrame), ("board_frame_right", RightFrame),
        ("bearing_off_slot", UpperTray), ("bearing_off_slot", LowerTray),
    ];

    private readonly PairList<string, Sprite> parts = new();

    public BoardSkin()
    {
        Inset = 0;
        foreach (var (part, box) in plan)
            Add(part, box);
        Wear(Standard);
    }

    public static string NameOf(string board, string part) => $"{Boards}/{board}/{part}";

    /// <summary>Has a board drawn before the players sit down at it.</summary>
    public static void DrawAhead(Stage stage, string board)
    {
        using var _ = stage.Images.Magnify(DeskPlan.Now?.BoardScale ?? 1);
        foreach (var (part, box) in plan)
            if (stage.Catalog.Find<Picture>(NameOf(board, part)) is { } picture)
                stage.Images.DrawAhead(stage.Images.Get(picture, new Vector2(box.Width, box.Height)));
    }

    /// <summary>Puts on the pictures of another board. Parts that it has none of keep theirs.</summary>
    public void Wear(string board)
    {
        foreach (var (part, sprite) in parts)
            if (Stage.Catalog.Find<Picture>(NameOf(board, part)) is { } picture)
                sprite.Picture = picture;
    }

    private void Add(string part, SKRect box)
    {
        var sprite = new Sprite { Left = box.Left, Top = box.Top, Width = box.Width, Height = box.Height, Stretches = true };
        parts.Add(part, sprite);
        Children.Add(sprite);
    }
}
