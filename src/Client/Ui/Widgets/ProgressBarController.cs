using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>How far a score has come on its way to the highest one, with a picture at each score that brings something.</summary>
public class ProgressBarController : Node
{
    private readonly Bar progressBar = new() { Left = 0, Right = 0 };
    private IReadOnlyList<(int Score, Node Icon)> checkpoints = [];
    private float maxScore;
    private Tween? progress;

    public BarTone Tone { get => progressBar.Tone; set => progressBar.Tone = value; }

    /// <summary>The score that the bar shows. One above the highest changes nothing.</summary>
    public float Progress
    {
        get => progressBar.Value * maxScore;
        set
        {
            if (value > maxScore)
                return;
            KillProgressBarSequences();
            progressBar.Value = Share(value);
        }
    }

    /// <summary>Seconds of a movement.</summary>
    public float animationSpeed { get; set; } = .8f;

    public void Init(float highest, float current, IEnumerable<(int Score, Node Icon)>? marks = null)
    {
        foreach (var (_, icon) in checkpoints)
            icon.Destroy();
        maxScore = highest;
        checkpoints = [.. marks ?? []];
        foreach (var (_, icon) in checkpoints)
            Children.Add(icon);
        Progress = Math.Min(current, highest);
    }

    /// <summary>Moves from the present score to another. A new movement ends the one before it, whose action then never runs.</summary>
    public void HandleProgressUpdate(float score, Action? onComplete = null)
    {
        KillProgressBarSequences();
        progress = Tween.Value(() => progressBar.Value, Share(score), animationSpeed, value => progressBar.Value = value).For(this);
        if (onComplete != null)
            progress.OnDone(onComplete);
    }

    /// <summary>Moves up from one score to another. Scores that do not rise change nothing, and the action never runs.</summary>
    public void HandleProgressUpdate(float from, float to, Action? onComplete = null)
    {
        if (from < 0 || from >= to || to > maxScore)
            return;
        Progress = from;
        HandleProgressUpdate(to, onComplete);
    }

    public void KillProgressBarSequences() => progress?.Kill();

    protected override void Build()
    {
        Height = 18;
        Children.Add(progressBar);
    }

    protected override void ArrangeChildren()
    {
        Place(progressBar, 0, (Height - progressBar.Measure(Width).Y) / 2, Width, progressBar.Measure(Width).Y);
        foreach (var (score, icon) in checkpoints)
        {
            var size = icon.Measure(Width);
            // A picture stands wholly on the bar, also at its very ends.
            var middle = Math.Max(size.X, Math.Min(Width - size.X, Width * Share(score)));
            Place(icon, (IsMirrored ? Width - middle : middle) - size.X / 2, (Height - size.Y) / 2, size.X, size.Y);
        }
    }

    private float Share(float score) => maxScore > 0 ? Math.Clamp(score / maxScore, 0, 1) : 0;
}
