/*
 * Lays four jigsaw pieces over a shrunken puzzle picture, either at rest or flying in. ShowFree
 * chooses the picture and hides the pieces, ShowTogether calls it for stage 0 and covers the
 * picture again, and ComeTogether starts from there, moves the pieces out and sends them back one
 * after another. Lay is the common way to place a piece.
 */
using System.Numerics;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>Four pieces that come from all sides and lie down on a picture. One does not quite fit, so that it can be seen what is below.</summary>
internal sealed class JigsawIntro : Node
{
    private const float Small = .56f, Around = 84, FirstAfter = .3f, Apart = .25f, FlySeconds = .4f, Far = 420;
    private const int Loose = 1;

    private static readonly Vector2 looseShift = new(26, 30);

    private readonly Pieces picture = new() { Scale = new Vector2(Small), IsMagnified = true };

    public JigsawIntro()
    {
        Size = PuzzlesPicture.FrameSize * Small;
        Children.Add(picture);
    }

    public void ShowFree(int stage)
    {
        picture.Show(PuzzlesManager.Table.stagesInfo?.GetValueOrDefault(stage)?.rewardBgAddress);
        picture.IsCovered = false;
    }

    public void ShowTogether()
    {
        ShowFree(0);
        picture.IsCovered = true;
        for (var piece = 0; piece < picture.All.Count; piece++)
            Lay(piece, Vector2.Zero, alpha: 1);
    }

    public void ComeTogether()
    {
        ShowTogether();
        for (var piece = 0; piece < picture.All.Count; piece++)
        {
            Lay(piece, new Vector2(piece % 2 == 0 ? -Far : Far, piece < 2 ? Far : -Far), alpha: 0);
            // The flight must end where Lay puts a resting piece, so the loose one stops at
            // looseShift and keeps its tilt of 7.
            var (node, rest) = (picture.All[piece], piece == Loose ? looseShift : Vector2.Zero);
            // The pieces start after .3, .55, .8 and 1.05 seconds, so the last lies still at 1.45.
            // Each is fully visible halfway through its flight.
            new Sequence().Wait(FirstAfter + Apart * piece).Append(node.ShiftTo(rest, FlySeconds).With(Eases.Out)).Join(node.FadeTo(1, FlySeconds / 2)).For(node);
        }
    }

    private void Lay(int piece, Vector2 away, float alpha)
    {
        var node = picture.All[piece];
        // Tweens of an earlier run would go on moving the piece after it is placed, so they end
        // first.
        Stage.Tweens.KillAll(node);
        (node.Shift, node.Rotation, node.Alpha) = (away + (piece == Loose ? looseShift : Vector2.Zero), piece == Loose ? 7 : 0, alpha);
    }

    private sealed class Pieces : PuzzlesPicture
    {
        public Pieces()
        {
            var plan = JigsawPlan.For(4);
            for (var piece = 0; piece < plan.Count; piece++)
            {
                // The node is 84 larger than its cell on every side and begins 84 before it, so
                // the cell itself stays in place.
                var (size, place) = (plan.Cell + 2 * new Vector2(Around), plan.PlaceOf(piece) - new Vector2(Around));
                var node = new Node { Size = size, Left = place.X, Top = place.Y, Children = { new Sprite($"modes/pieces/4/{piece + 1}-shadow") { Size = size }, new Sprite($"modes/pieces/4/{piece + 1}") { Size = size } } };
                All.Add(node);
                pieces.Children.Add(node);
            }
            // They come over the frame.
            Children.Add(pieces);
        }

        public List<Node> All { get; } = [];

        public bool IsCovered { set => pieces.Active = value; }

        private readonly Node pieces = new() { Left = Edge, Top = Edge, Size = Opening };
    }
}
