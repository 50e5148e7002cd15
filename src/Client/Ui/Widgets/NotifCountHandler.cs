using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>How many things wait behind its parent, on a badge that can hop until the player looks. All badges of a screen hop in step.</summary>
public class NotifCountHandler : BaseComponent
{
    private const float Hop = 9, UpSeconds = .14f, DownSeconds = .36f, RestSeconds = 4;

    private readonly Badge badge = new() { Count = 0 };
    private bool jumps;
    private Tween? hopping;

    /// <summary>0 hides the badge.</summary>
    public void Initialize(int count) => badge.Count = count;

    public void StartJumpNotif(bool jump)
    {
        jumps = jump;
        hopping?.Kill();
        badge.Shift = Vector2.Zero;
        if (jump)
            hopping = new Sequence()
                .Append(badge.ShiftTo(new Vector2(0, Hop), UpSeconds))
                .Append(badge.ShiftTo(Vector2.Zero, DownSeconds).With(Eases.OutBounce))
                .Wait(RestSeconds)
                .Loop().For(badge);
    }

    protected override void Build()
    {
        Inset = 0;
        IgnoreLayout = true;
        Children.Add(badge);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SyncNotifJump] = _ => StartJumpNotif(jumps);
    }
}
