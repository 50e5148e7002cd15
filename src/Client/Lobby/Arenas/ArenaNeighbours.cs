using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// In a wide window the other places stand in a ring behind the one in the middle, smaller and darker the further away. They say nothing; a tap
/// brings one forward.
/// </summary>
internal sealed class ArenaNeighbours(Func<float> position, Action<int> bringForward, float cardWidth) : Node
{
    private const float FadeSeconds = .3f, SharpUntil = 1.4f, ScaleAtEdge = .96f;

    /// <summary>Two places have no ring: one cannot stand on both sides.</summary>
    private const int SmallestRing = 3;

    // How a card looks in the middle, as a neighbour, and as a neighbour's neighbour. The next one is out of sight.
    private static readonly float[] aside = [0, 538, 890, 1100], scales = [1, .9f, .78f, .7f], darkness = [0, .34f, .5f, .6f];

    private readonly List<Card> cards = [];
    private (float Position, bool IsMirrored, bool HasRoom) shown = (float.NaN, false, false);

    /// <summary>The shortest way from one place to another, also round the ring's end: 1 is the next one.</summary>
    public static float StepsTo(float place, float from, int count)
    {
        var steps = place - from;
        return count < SmallestRing ? steps : steps - count * MathF.Round(steps / count);
    }

    public void Show(IEnumerable<string?> places)
    {
        Children.Clear();
        cards.Clear();
        foreach (var (number, place) in places.Index())
            cards.Add(new Card(place, () => bringForward(number)) { Width = cardWidth, Top = 0, Bottom = 0 });
        Children.Add(cards);
        shown.Position = float.NaN;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // The lobby itself comes first.
        Alpha = 0;
        this.FadeTo(1, FadeSeconds);
    }

    protected override void Update()
    {
        var now = (position(), IsMirrored, Stage.Side > 0);
        if (shown == now)
            return;
        shown = now;
        foreach (var (number, card) in cards.Index())
            Place(card, StepsTo(number, shown.Position, cards.Count));
        // The nearer one covers the other.
        foreach (var (_, card) in cards.Index().OrderByDescending(entry => Math.Abs(StepsTo(entry.Index, shown.Position, cards.Count))).ToArray())
            card.SiblingIndex = int.MaxValue;
    }

    private void Place(Card card, float steps)
    {
        var far = Math.Abs(steps);
        // Where the ring closes a card leaves one side and comes back on the other.
        card.Alpha = Math.Clamp(cards.Count < SmallestRing ? aside.Length - 1 - far : cards.Count - 2 * far, 0, 1);
        card.Active = card.Alpha > 0 && far < aside.Length - 1;
        card.AnchoredPosition = new Vector2((IsMirrored ? -1 : 1) * Math.Sign(steps) * Between(aside, far), card.AnchoredPosition.Y);
        // Where only an edge is seen it stands nearer.
        card.Scale = new Vector2(shown.HasRoom ? Between(scales, far) : float.Lerp(1, ScaleAtEdge, Math.Min(1, far)));
        card.Look(Between(darkness, far), isSharp: far < SharpUntil);
    }

    private static float Between(float[] values, float place)
    {
        var step = Math.Min((int)place, values.Length - 2);
        return float.Lerp(values[step], values[step + 1], Math.Min(1, place - step));
    }

    private sealed class Card : Node, IClickable
    {
        private const float Blur = 2.5f;

        private readonly ArenaPicture sharp, blurred;
        private readonly Node shade = new() { Inset = ArenaPicture.Frame, Surface = new Dark() };
        private readonly Action clicked;

        public Card(string? place, Action clicked)
        {
            this.clicked = clicked;
            CatchesPointer = true;
            Surface = new BrassSurface(ArenaPicture.Radius);
            Children.Add(sharp = new ArenaPicture(place) { Inset = ArenaPicture.Frame, FillsFrame = true });
            Children.Add(blurred = new ArenaPicture(place) { Inset = ArenaPicture.Frame, FillsFrame = true, Blur = Blur });
            Children.Add(shade);
        }

        /// <summary>Whoever wants to go further clicks on. Only the second of a double click does not mean the next place.</summary>
        public override double? TimeToNotice => .25;

        public void Look(float darkness, bool isSharp)
        {
            shade.Alpha = darkness;
            (sharp.Active, blurred.Active) = (isSharp, !isSharp);
        }

        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            clicked();
        }
    }

    private sealed record Dark : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect box) => canvas.Box(box, ArenaPicture.Radius - ArenaPicture.Frame, Palette.Night950);
    }
}
