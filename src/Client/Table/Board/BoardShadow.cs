using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>What a large board throws on the cloth. It is drawn beside the board only: under it the player would not see what every frame had to paint.</summary>
internal sealed class BoardShadow : Node
{
    private const float Depth = 11, Sigma = 8, Reach = 30, Corner = 16;

    protected override void Build()
    {
        Inset = 0;
        Children.Add([
            new Strip(new SKRect(-Reach, -Reach / 2, 0, BoardPlan.Height + Reach)),
            new Strip(new SKRect(BoardPlan.Width, -Reach / 2, BoardPlan.Width + Reach, BoardPlan.Height + Reach)),
            new Strip(new SKRect(0, BoardPlan.Height, BoardPlan.Width, BoardPlan.Height + Reach)),
        ]);
    }

    private sealed class Strip : Node
    {
        private readonly SKRect box;

        public Strip(SKRect box)
        {
            this.box = box;
            (Left, Top, Width, Height) = (box.Left, box.Top, box.Width, box.Height);
        }

        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.ClipRect(new SKRect(0, 0, box.Width, box.Height));
            canvas.Translate(-box.Left, -box.Top);
            canvas.Box(new SKRect(0, Depth, BoardPlan.Width, BoardPlan.Height + Depth), Corner, 0xFF02040E, .6f, blur: Sigma);
        }
    }
}
