using System.Threading.Channels;

namespace Ruzizezare.Server.Rooms;

/// <summary>Does one piece of work after the other, on whatever thread is free. So nothing inside a room needs a lock.</summary>
internal sealed class Mailbox
{
    private readonly Channel<Action> work = Channel.CreateUnbounded<Action>(new UnboundedChannelOptions { SingleReader = true });

    /// <param name="afterEach">Done after every piece of work, also one that failed.</param>
    public Mailbox(Action<Exception> onError, Action afterEach) => Done = RunAsync(onError, afterEach);

    /// <summary>Ends with the last piece of work before the mailbox was closed.</summary>
    public Task Done { get; }

    /// <summary>Work that comes after the end is left undone.</summary>
    public void Post(Action action) => work.Writer.TryWrite(action);

    public void Close() => work.Writer.TryComplete();

    /// <summary>Takes nothing more, and does what lies there already. It may need the accounts, which are closed after that.</summary>
    public Task StopAsync()
    {
        Close();
        return Done;
    }

    private async Task RunAsync(Action<Exception> onError, Action afterEach)
    {
        while (await work.Reader.WaitToReadAsync())
            while (work.Reader.TryRead(out var action))
            {
                Try(action);
                Try(afterEach);
            }

        void Try(Action step)
        {
            try
            {
                step();
            }
            catch (Exception error)
            {
                onError(error);
            }
        }
    }
}
