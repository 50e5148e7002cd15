using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>Lifts one thing out of the dark lobby: it grows, a hand taps on it, and one sentence says what it is.</summary>
internal sealed class Spotlight : Node
{
    private const float GrowSeconds = .26f, PopSeconds = .2f, SentenceAway = 226, TapEvery = 1.6f, HandTilt = 24, FarthestHand = 240;

    /// <summary>From the finger's tip to the outer edge of the tilted hand.</summary>
    private const float HandReach = 136;

    /// <summary>So large a button becomes; what is larger already grows by a trifle.</summary>
    private const float LiftedSize = 119, MostGrowth = 1.42f, LeastGrowth = 1.05f;

    /// <summary>A thing's name may stand over its edges, and stays within the window as both grow.</summary>
    private const float NameOver = 12, Margin = 8;

    private static readonly TextStyle words = Styles.Tip with { Size = 24, LineHeight = 32, Weight = 700 };

    private readonly Locale message = new() { Style = words, Align = Align.Center, Balances = true };
    private readonly Sprite hand = new("shared/hand") { Size = new Vector2(120, 170), Pivot = new Vector2(47 / 120f, 1 - 6 / 170f) };
    private readonly Column plate;
    private Tween? taps;
    private Node? target;
    private Tween? growing, wayIn;
    private float growth;

    /// <summary>Where the target stood when the hand was put there, and how much of the window was beside the view.</summary>
    private (Vector2 Middle, float Side) pointedAt;

    public Spotlight()
    {
        Inset = 0;
        Active = false;
        Children.Add(plate = new Column { Width = 512, Padding = (32, 20), Align = Align.Stretch, Surface = new TipSurface(), Children = { message } });
        Children.Add(hand);
    }

    public void SetText(string key) => message.SetLocaleText(key);

    /// <param name="layer">Above the dark. The hand lies one higher.</param>
    public void Lift(Node node, int layer)
    {
        target = node;
        node.Layer = layer;
        Layer = layer + 1;
        Active = true;
        growth = Math.Clamp(LiftedSize / node.Width, LeastGrowth, MostGrowth);
        growing = node.ScaleTo(growth, GrowSeconds).With(Eases.Spring);
        PointAt(node);
        plate.ScaleUpAndActivate(PopSeconds);
    }

    /// <summary>In another window the thing stands elsewhere, on a long page perhaps out of sight.</summary>
    protected override void LateUpdate()
    {
        // Stakes may be made anew meanwhile, and then the old ones stand nowhere.
        if (target is not { IsActive: true } || pointedAt.Side == Stage.Side && Vector2.Distance(pointedAt.Middle, MiddleOf(target)) < 1)
            return;
        if (target.FindParent<ScrollArea>() is { Horizontal: false } page)
            page.ScrollTo(page.Offset + page.WorldPosition.Y - target.WorldPosition.Y, 0);
        PointAt(target);
    }

    /// <summary>As if it had not been moved inwards.</summary>
    private static Vector2 MiddleOf(Node node) => node.ToWorld(node.Size / 2) - node.Shift;

    private void PointAt(Node node)
    {
        var middle = MiddleOf(node);
        pointedAt = (middle, Stage.Side);
        var half = .5f * node.Width * growth;
        var farthest = ViewFit.Width / 2 + Stage.Side - Margin - half - NameOver * growth;
        var inwards = farthest > 0 ? Math.Clamp(middle.X, -farthest, farthest) - middle.X : 0;
        wayIn?.Kill();
        wayIn = node.ShiftTo(new Vector2(inwards, 0), GrowSeconds);
        middle.X += inwards;
        // What is as wide as the column has its button at the end.
        var side = (half > FarthestHand ? IsMirrored : middle.X > 0) ? -1 : 1;
        var outermost = Math.Min(FarthestHand, ViewFit.Width / 2 + Stage.Side - HandReach);
        var place = middle + new Vector2(side * Math.Min(half, outermost), -.46f * node.Height * growth);
        place.X = Math.Clamp(place.X, -FarthestHand - Stage.Side, FarthestHand + Stage.Side);
        hand.Scale = new Vector2(side, 1);
        hand.Rotation = side * HandTilt;
        hand.WorldPosition = place;
        taps?.Kill();
        taps = new Sequence()
            .Append(hand.ScaleTo(new Vector2(side * .88f, .88f), .14f)).Append(hand.ScaleTo(new Vector2(side, 1), .2f)).Wait(TapEvery - .34f)
            .Loop().For(hand);

        var isLow = middle.Y < 0;
        // The sentence follows to what stands beside the column.
        var beside = Math.Abs(middle.X) > ViewFit.Width / 2 ? Stage.Side : 0;
        plate.Pivot = new Vector2(.5f, isLow ? 0 : 1);
        plate.WorldPosition = new Vector2(Math.Clamp(beside > 0 ? middle.X : 0, -beside, beside), middle.Y + (isLow ? SentenceAway : -SentenceAway));
    }

    /// <summary>The thing shrinks back; the dark goes meanwhile, so it stays over it until the end.</summary>
    public void PutBack()
    {
        taps?.Kill();
        // Whoever taps at once puts it back while it still grows.
        growing?.Kill();
        wayIn?.Kill();
        Active = false;
        target?.ScaleTo(1, PopSeconds);
        target?.ShiftTo(Vector2.Zero, PopSeconds);
        target = null;
    }
}
