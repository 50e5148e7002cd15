using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Stands between the two players when a game has ended, on a walnut foot with the score on its brass plate: the cup, or for the loser tea for two.
/// It is laid out from its own foot upwards.
/// </summary>
internal sealed class Centrepiece : Node
{
    private static readonly SKColor coral = new(0xFFF08A5E), violet = new(0xFF8A5AD6), gold = new(0xFFFFD27A);

    private readonly Sprite cup = new("trophy"), foot = new("end/foot"), steam = new("vip/tea/steam") { Alpha = .9f };
    private readonly Sprite[] glasses = [new("vip/tea/4"), new("vip/tea/4")];
    private readonly Node lamplight = new() { Surface = new Lamplight() };
    private readonly ScorePlate plate = new();
    private readonly Node tea;

    public Centrepiece()
    {
        Pivot = new Vector2(.5f, 0);
        tea = new Node { Inset = 0, Children = { lamplight, glasses[0], glasses[1], steam, foot } };
        Children.Add([cup, tea, plate]);
    }

    public void Show(bool isFestive, int own, int other)
    {
        cup.Active = isFestive;
        tea.Active = !isFestive;
        plate.Show(own, other);
    }

    /// <summary>Stands with its middle and its foot at this place of the parent.</summary>
    public void Stand(float x, EndPlan plan)
    {
        var width = cup.Active ? plan.CupWidth : plan.IsWide ? 218 : 184;
        Size = new Vector2(width, width * 148 / 140);
        Left = x - width / 2;
        Top = plan.SceneFoot - (cup.Active ? 0 : plan.IsWide ? 22 : 14) - Height;
        if (cup.Active)
        {
            Put(cup, width / 2, Height, width, width * 160 / 140);
            Put(plate, width / 2, .162f * width, .344f * width, .128f * width);
            return;
        }
        var glass = new Vector2(100, 130) * (.54f * width / 124);
        Put(lamplight, width / 2, 1.55f * width, 2.2f * width, 2 * width);
        Put(glasses[0], (.5f - .235f) * width, .823f * width, glass.X, glass.Y);
        Put(glasses[1], (.5f + .235f) * width, .823f * width, glass.X, glass.Y);
        Put(steam, (.5f - .225f) * width, 1.016f * width, .171f * width, .189f * width);
        Put(foot, width / 2, .27f * width, 1.12f * width, .31f * width);
        Put(plate, width / 2, .222f * width, .5f * width, .17f * width);
    }

    /// <param name="x">Its middle.</param>
    /// <param name="above">Its upper edge, from the foot upwards.</param>
    private void Put(Node part, float x, float above, float width, float height)
    {
        part.Size = new Vector2(width, height);
        (part.Left, part.Top) = (x - width / 2, Height - above);
    }

    /// <summary>Three texts in a row, the own score first: so they go with the faces when the page is mirrored.</summary>
    private sealed class ScorePlate : Row
    {
        private readonly Label own = new(), colon = new(":"), other = new();

        public void Show(int ownScore, int otherScore) =>
            (own.Text, other.Text) = ($"{ownScore}", $"{otherScore}");

        protected override void Build()
        {
            Justify = Align.Center;
            Surface = new Brass();
            Children.Add([own, colon, other]);
        }

        protected override void OnResize()
        {
            Gap = .14f * Height;
            foreach (var label in new[] { own, colon, other })
                label.Style = new TextStyle { Size = .78f * Height, LineHeight = .96f * Height, Weight = 800, Color = new SKColor(0xFF3A1D08) };
        }
    }

    private sealed record Brass : Surface
    {
        private const float Radius = 5;

        public override float Bleed => 3;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Box(SKRect.Inflate(box, 1.5f, 1.5f), Radius + 1.5f, Palette.Brass700);
            canvas.Box(box, Radius, Fill.Down(new SKColor(0xFFFFE697), new SKColor(0xFFECA02B)));
            canvas.Inner(box, Radius, 1.5f, SKColors.White);
        }
    }

    private sealed record Lamplight : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Oval(box.MidX, box.MidY, box.Width / 2, box.Height / 2,
            Fill.Radial(.5f, .5f, .5f, (0, gold.Faded(.78f)), (.36f, coral.Faded(.42f)), (.68f, violet.Faded(.26f)), (1, violet.Faded(0))));
    }
}
