using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// A bar whose steps end where marks stand on it, however unevenly. The marks are its children, in their order; step 0 is the empty bar.
/// </summary>
public class VariableProgressBar : Bar
{
    private Tween? progress;

    public void SetCheckPoint(int index)
    {
        progress?.Kill();
        Value = ShareOf(index);
    }

    public void AnimateToCheckPoint(int from, int to, float seconds, Action? done = null)
    {
        SetCheckPoint(from);
        progress = Tween.Value(() => Value, ShareOf(to), seconds, value => Value = value).For(this);
        if (done != null)
            progress.OnDone(done);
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
