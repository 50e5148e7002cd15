using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Friends;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>Two friends at a table by the harbour. The picture melts into the room below it.</summary>
internal sealed class TeaForTwo : Node
{
    private const float TableTop = 224;

    private readonly Avatar friend = new() { Size = new Vector2(128), Rim = AvatarRim.Night, Top = 112, Left = 84 };
    private readonly Avatar self = new() { Size = new Vector2(128), Rim = AvatarRim.Ivory, Top = 112, Right = 84 };

    public void Show(PlayerMiniInfo partner, PlayerMiniInfo user)
    {
        friend.Show(partner);
        self.Show(user);
        friend.Level = self.Level = 0;
    }

    protected override void Build()
    {
        Children.Add([new Terrace { Inset = 0 }, friend, self, Glass(268, 168), Glass(336, 178)]);
    }

    private static Node Glass(float left, float top) => new Sprite("cards/tea") { Size = new Vector2(62, 65), Left = left, Top = top };

    private sealed class Terrace : Node
    {
        private static readonly Fill fading = Fill.Down((0, SKColors.Black), (.7f, SKColors.Black), (1, SKColors.Transparent));

        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, Width, Height);
            canvas.SaveLayer(box, null);
            Panorama.Draw(canvas, Stage.Catalog, "harbour", Width / 2 + 40, -150, 1.15f);
            canvas.Box(box, 0, Fill.Down((0, Palette.Night950.Faded(.8f)), (.5f, Palette.Night950.Faded(.25f)), (1, Palette.Night950.Faded(.25f))));
            using (canvas.At((Width - 640) / 2, TableTop))
                Stage.Catalog.Find<Picture>("common/table")?.Draw(canvas);
            using var fade = fading.Paint(box);
            fade.BlendMode = SKBlendMode.DstIn;
            canvas.DrawRect(box, fade);
            canvas.Restore();
        }
    }
}
