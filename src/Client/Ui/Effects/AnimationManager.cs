using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>How the things fly that a player gets.</summary>
public sealed record ItemCreditAnimParams
{
    public float delay { get; init; }
    public float animTime { get; init; } = .4f;

    /// <summary>The time over which they set out, one after the other.</summary>
    public float gapTime { get; init; } = .5f;
    public float startScale { get; init; } = 1;
    public float endScale { get; init; } = 1;
}

/// <summary>Movements that belong to no single screen: tooltips, of which one is open at a time, and what flies into counters.</summary>
public sealed class AnimationManager : Singleton<AnimationManager>
{
    // However much a player gets, more would be a swarm.
    private const int MostItems = 10;

    // Ten of them ring together.
    private const float NoteVolume = .4f;

    private static readonly string[] landingNotes = [AudioClipNames.xpIconFX1, AudioClipNames.xpIconFX2, AudioClipNames.xpIconFX3];

    private OpenTooltip? open;

    private sealed record OpenTooltip(Node Tooltip, Sequence Movement, Action? Closed);

    protected override void Build()
    {
        Inset = 0;
        // What flies is in front of everything, also of the modal that it comes from.
        Layer = 50;
    }

    /// <summary>
    /// Opens a tooltip, or closes it if it is open. With a wait it closes by itself. Another one that is open gives way at once. The callback
    /// runs when the tooltip has closed, however that came about.
    /// </summary>
    public void ToggleTooltip(Node tooltip, float autoCloseWait, float animDuration = .3f, Action? callback = null)
    {
        // Its owner may have hidden it, too: its old movement must not close it once it is open again.
        if (open != null && (open.Tooltip != tooltip || !tooltip.Active))
            CloseNow();
        if (tooltip.Active)
        {
            open?.Movement.Kill();
            ThenClose(tooltip, new Sequence(), callback ?? open?.Closed, animDuration);
            return;
        }
        tooltip.Active = true;
        tooltip.Scale = Vector2.Zero;
        var movement = new Sequence().Append(tooltip.ScaleTo(1, animDuration).With(Eases.OutBack));
        if (autoCloseWait > 0)
            ThenClose(tooltip, movement.Wait(autoCloseWait), callback, animDuration);
        else
            open = new OpenTooltip(tooltip, movement, callback);
    }

    /// <summary>
    /// Things fly in a fan from where they were won into what counts them. The counter hears of each as it lands, and of the end after the last.
    /// </summary>
    public void ShowItemCreditAnim(
        Func<Node> makeItem, Node target, Vector2 origin, int itemCount, ItemCreditAnimParams form, Action landed, Action? onComplete = null)
    {
        const float spread = 100;
        var count = Math.Min(itemCount, MostItems);
        for (var i = 0; i < count; i++)
        {
            var (isLast, note) = (i == count - 1, i % landingNotes.Length);
            var item = makeItem();
            item.Active = false;
            item.Scale = new Vector2(form.startScale);
            Children.Add(item);
            item.WorldPosition = origin;
            var bend = origin + new Vector2(Stage.Random.NextSingle() * 2 - 1, Stage.Random.NextSingle() * 2 - 1) * spread;
            item.FollowTransform(target, bend, form.animTime, form.endScale)
                .Delay(form.delay + form.gapTime * i / count)
                .OnStart(() =>
                {
                    AudioManager.I.PlayEffect(AudioClipNames.ping);
                    item.Active = true;
                })
                .OnDone(() =>
                {
                    item.Destroy();
                    // The screen with the counter may be gone by now.
                    if (!target.IsAlive)
                        return;
                    AudioManager.I.PlayEffect(landingNotes[note], NoteVolume);
                    Bump(target);
                    landed();
                    if (isLast)
                        onComplete?.Invoke();
                });
        }
    }

    private void ThenClose(Node tooltip, Sequence movement, Action? callback, float seconds)
    {
        movement.Append(tooltip.ScaleTo(0, seconds).With(Eases.InBack)).Call(CloseNow).For(tooltip);
        open = new OpenTooltip(tooltip, movement, callback);
    }

    private void CloseNow()
    {
        var (tooltip, movement, closed) = open!;
        open = null;
        movement.Kill();
        // One that went with its screen has no listener left.
        if (!tooltip.IsAlive)
            return;
        tooltip.Active = false;
        closed?.Invoke();
    }

    private static void Bump(Node target)
    {
        target.Stage.Tweens.KillAll(target);
        target.Scale = Vector2.One;
        new Sequence().Append(target.ScaleTo(1.1f, .1f)).Append(target.ScaleTo(1, .15f)).For(target);
    }
}
