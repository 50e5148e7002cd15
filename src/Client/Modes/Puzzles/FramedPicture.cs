/*
 * Shrinks a whole PuzzlesPicture and takes the size of its scaled frame.
 */
using System.Numerics;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>A smaller print of one of the event's pictures.</summary>
internal sealed class FramedPicture : Node
{
    private readonly PuzzlesPicture picture;

    public FramedPicture(float scale)
    {
        Size = PuzzlesPicture.FrameSize * scale;
        Children.Add(picture = new PuzzlesPicture { Scale = new Vector2(scale), IsMagnified = true });
    }

    /// <summary>
    /// Without a stage table, or for a stage it lacks, the picture is given null.
    /// </summary>
    public void Show(int stage) => picture.Show(PuzzlesManager.Table.stagesInfo?.GetValueOrDefault(stage)?.rewardBgAddress);
}
