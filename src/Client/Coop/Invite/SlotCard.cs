/*
 * Draws one place at the head of the invitations: the tower as far as it is built, and the
 * partner's name and face. All of it happens in the constructor; a change is shown by building a
 * new card.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Coop;
using SkiaSharp;

namespace Ruzizezare.Client.Coop;

/// <summary>One of the player's places: a small tower with its partner, or room for one.</summary>
internal sealed class SlotCard : Node
{
    public SlotCard(int place, ObjectiveDetail? objective)
    {
        Grow = 1;
        Surface = new Plate(objective != null);
        var tower = new CoopTower(.27f, place) { Top = -6 };
        // A free place shows the tower with a count of 0.
        tower.Show(objective == null ? 0 : CoopTower.CountFor(objective.ProgressPoints));
        var name = new Locale { Style = Styles.Label with { Size = 17, LineHeight = 22, Color = objective == null ? Palette.Brass300 : Palette.Ivory100 }, Left = 4, Right = 4, Bottom = 8, Align = Align.Center, MaxLines = 1, Ellipsis = true };
        Children.Add([new Node { Inset = 2, Clips = true, ClipRadius = 17, Children = { tower } }, name]);
        // An objective without player info also ends here: it is labelled as free, though its
        // plate is drawn as taken.
        if (objective?.CoOpEventPlayerInfo is not { } partner)
        {
            name.SetLocaleText("BB_FREE");
            return;
        }
        name.Text = partner.name ?? "";
        var face = new Avatar { Size = new Vector2(44), End = 12, Bottom = 38 };
        // Level and rim are set after Show, so that they hold whatever Show chooses.
        face.Show(partner);
        (face.Level, face.Rim) = (0, AvatarRim.Night);
        Children.Add(face);
    }

    private sealed record Plate(bool IsTaken) : Surface
    {
        private const float Radius = 18;

        public override float Bleed => 2;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // A taken place is a solid dark plate, a free one only a faint fill inside a brass
            // frame.
            if (IsTaken)
            {
                canvas.Box(box, Radius, Fill.Down(0xFF080E21, 0xFF0F1936));
                return;
            }
            canvas.Box(box, Radius, new SKColor(0xFF7F97CF), .1f);
            canvas.Frame(box, Radius, Palette.Brass300, 2, .75f);
        }
    }
}
