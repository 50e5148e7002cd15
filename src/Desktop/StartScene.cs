using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Desktop;

/// <summary>A die on the cloth that a click rolls: what there is to see until the loading screen lives in the client.</summary>
internal sealed class StartScene : Scene
{
    protected override void Build()
    {
        base.Build();
        Surface = new TableCloth();
        Stage.Sound.Play("lobby_sfx", loops: true, group: Stage.Sound.Music);
        Children.Add(new Die { Name = "Die", Width = 200, Height = 230 });
    }

    private sealed class Die : Node, IClickable
    {
        private int top = 5, left = 3, right = 6;

        public Die() => CatchesPointer = true;

        protected override float Bleed => 40;

        public void OnClick(PointerEvent pointer)
        {
            (top, left, right) = (left, right, top);
            InvalidateDrawing();
            this.Punch(.06f, .4f, swings: 4);
            Stage.Sound.Play("dice_roll");
        }

        protected override void Draw(SKCanvas canvas) => SolidDie.Draw(canvas, Width / 2, Height / 2, 110, DieMaterial.Ivory, top, left, right);
    }
}
