/*
 * Advances the stage's free tweens by one frame at each Step, in the order in which they were
 * added. Dead tweens, and those that a sequence has taken over, leave the list after the loop. An
 * exception is logged and kills only the tween it came from.
 */
namespace Ruzizezare.Engine;

/// <summary>Plays what changes over time on one stage.</summary>
public sealed class TweenPlayer(Stage stage)
{
    private readonly List<Tween> tweens = [];

    public int Count => tweens.Count;

    public void KillAll(object target, bool complete = false)
    {
        // Killing runs callbacks that may add tweens, so this goes by index. Targets are compared
        // by reference.
        for (var i = 0; i < tweens.Count; i++)
            if (tweens[i].Target == target)
                tweens[i].Kill(complete);
    }

    internal T Add<T>(T tween) where T : Tween
    {
        tweens.Add(tween);
        return tween;
    }

    internal void Step(float scaled, float real)
    {
        // Tweens added during this step wait for the next one.
        var count = tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = tweens[i];
            if (!tween.IsAlive || tween.InSequence)
                continue;
            try
            {
                tween.Advance(tween.RealTime ? real : scaled);
            }
            catch (Exception error)
            {
                stage.Log.Error(tween.Target as Node, "a tween", error);
                tween.Kill();
            }
        }
        tweens.RemoveAll(static tween => !tween.IsAlive || tween.InSequence);
    }
}
