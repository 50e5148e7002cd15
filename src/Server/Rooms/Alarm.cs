namespace Ruzizezare.Server.Rooms;

/// <summary>Puts one thing into a mailbox after a while. Set anew or stopped, it forgets what it was set to before.</summary>
internal sealed class Alarm(TimeProvider clock, Mailbox mailbox)
{
    private ITimer? timer;

    public bool IsSet => timer is not null;

    public void Set(TimeSpan delay, Action action)
    {
        Stop();
        ITimer? mine = null;
        // It may ring while the mailbox still works on what stops it.
        mine = timer = clock.CreateTimer(_ => mailbox.Post(() =>
        {
            if (timer != mine)
                return;
            Stop();
            action();
        }), null, delay, Timeout.InfiniteTimeSpan);
    }

    public void Stop()
    {
        timer?.Dispose();
        timer = null;
    }
}
