using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

// The panel stands over or under the board in a narrow window, and in the column beside it in a wide one. Its parts are the same in both.
public sealed partial class PlayerHandler : IFurniture
{
    private const float PanelHeight = 92, BelongingsHeight = 26, BelongingsTop = 73;

    /// <summary>Rows that hold the parts in one kind of window only.</summary>
    private readonly Row line = new() { Inset = 0, Padding = (104, 0, 14, 0), Gap = 12 }, facts = new() { Gap = 8 }, foot = new() { Gap = 24 };
    private readonly Column texts = new() { Grow = 1, Align = Align.Start, Gap = 3 }, pips = new() { Align = Align.Start, Gap = 1 };
    private readonly Row pipLine = new() { Gap = 7 }, counts = new() { Align = Align.Start };
    private readonly Node spacer = new() { Grow = 1 };
    private readonly Hairline hairline = new();

    /// <summary>What the user owns hangs from the panel's lower edge while meters take the room in it.</summary>
    private readonly Row belongings = new() { Height = BelongingsHeight, Gap = 14, Padding = (12, 0), IgnoreLayout = true, Surface = new ChipSurface() };

    private DeskPlan? desk;
    private float radius = 20;
    private bool isToMove;

    /// <summary>So much the user's panel leaves free at its end for what stands beside it in a narrow window.</summary>
    public float RoomAtEnd
    {
        get;
        set
        {
            field = value;
            TakePlace(desk);
        }
    }

    /// <summary>Has room in his panel for what the user's has none for.</summary>
    internal PlayerHandler? Opponent { private get; set; }

    void IFurniture.TakePlace(DeskPlan? plan) => TakePlace(plan);

    private void TakePlace(DeskPlan? plan)
    {
        desk = plan;
        radius = plan != null ? 22 : 20;
        if (plan != null)
            StandInColumn(plan);
        else
            StandAtBoard();
        MakeRoomForNotice();
        speechBubble.TakePlace(plan, isNear);
        ShowTurn(isToMove);
    }

    private void StandAtBoard()
    {
        Dress(Styles.Label with { Size = 22, LineHeight = 28 }, Styles.Small, Styles.Small with { Weight = 800, Color = Palette.Ivory100 }, Styles.Small with { Weight = 800 });
        (countryFlag.Size, medal.Size, checker.Size, coin.Size, gem.Size) = (new(27, 18), new(21, 24), new(19), new(20), new(22));
        SizeClocks(64);
        Place(dpContainer, 10, -1, 84);
        Place(cube, 66, -6, 36);
        panel.Children.Add([dpContainer, line, cube, gains, speechBubble]);
        gains.Start = 106;
        Leave(purse, gems, giftButton, boardButton, belongings);
        line.Children.Add([texts, boardButton, giftButton, penaltyTimer, clocks]);
        (giftButton.Size, giftButton.Start, giftButton.Top) = (new(46), float.NaN, float.NaN);
        texts.Children.Add([nameRow, facts]);
        facts.Children.Add([checker, pipCaption, pipCountText, purse, gems]);
        // What the user owns would push them under the gifts.
        (isNear && RoomAtEnd == 0 ? nameRow : facts).Children.Add([medal, winStreak]);
        if (RoomAtEnd > 0)
            MakeRoomForMeters();
        Leave(foot, counts, hairline);
        nameRow.Children.Add(notice);
        panel.Across(0, PanelHeight, margin: 16).At(isNear ? 876 : 88, isNear ? .58f : .22f);
        panel.End = 16 + RoomAtEnd;
    }

    private void MakeRoomForMeters()
    {
        belongings.Children.Add([purse, gems]);
        panel.Children.Add(belongings);
        (belongings.Start, belongings.Top) = (106, BelongingsTop);
        ArrangeFoot();
        // Beside the face of whom it is for.
        Opponent?.line.Children.Insert(1, giftButton);
    }

    private void Dress(TextStyle name, TextStyle small, TextStyle number, TextStyle money)
    {
        playerName.Style = name;
        pipCaption.Style = small;
        pipCountText.Style = number;
        playerCoins.Style = money with { Color = Palette.Brass300 };
        playerGems.Style = money with { Color = Palette.Violet200 };
        notice.Style = small with { Weight = 800, Color = Palette.Brass300 };
        penaltyTimer.Dress(desk != null, small.Cut);
    }

    private void SizeClocks(float size)
    {
        clocks.Size = new Vector2(size);
        foreach (var ring in new[] { normalTurnTimer.selfImage, vipTurnTimer.selfImage, penaltyTimer.selfImage })
            ring.Size = new Vector2(size);
    }

    private static void Place(Node node, float start, float top, float size) => (node.Start, node.Top, node.Size) = (start, top, new Vector2(size));

    /// <summary>Takes empty rows out of the panel, and keeps them.</summary>
    private static void Leave(params ReadOnlySpan<Node> rows)
    {
        foreach (var row in rows)
            row.Parent?.Children.Remove(row);
    }

    private sealed class Hairline : Node
    {
        protected override void Draw(SKCanvas canvas) => canvas.Box(new SKRect(0, 0, Width, Height), 0, Tones.Line.Faded(.16f));
    }
}
