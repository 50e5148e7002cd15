using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// A bar whose steps end where marks stand on it, however unevenly. The marks are its children, in their order; step 0 is the empty bar.
/// </summary>
public class VariableProgressBar : Bar
{
    private const float EmptyingSeconds = 1;
    private Tween? progress;

    public void SetCheckPoint(int index)
    {
        if (index > Children.Count)
            Debug.LogError($"VariableProgressBar.Setcheckpoint: Incorrect checkpoint index. Not enough checkpoints. checkpointIndex: {index}, checkpointsCount: {Children.Count}");
        if (index < 0 || index > Children.Count)
            return;
        progress?.Kill();
        Value = ShareOf(index);
    }

    /// <summary>Back to the empty bar it goes in a time of its own, and nobody is told.</summary>
    public void AnimateToCheckPoint(int from, int to, float seconds, Action? done = null)
    {
        if (to == 0)
        {
            MoveTo(0, EmptyingSeconds);
            return;
        }
        SetCheckPoint(from);
        MoveTo(ShareOf(to), seconds);
        if (done != null)
            progress!.OnDone(done);
    }

    private void MoveTo(float share, float seconds)
    {
        progress?.Kill();
        progress = Tween.Value(() => Value, share, seconds, value => Value = value).For(this);
    }

    private float ShareOf(int index)
    {
        if (index <= 0 || Children.Count == 0)
            return 0;
        var mark = Children[Math.Min(index, Children.Count) - 1];
        var place = FromStage(mark.ToStage(mark.Size / 2)).X / Width;
        return IsMirrored ? 1 - place : place;
    }
}
