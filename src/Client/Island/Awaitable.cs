namespace Ruzizezare.Client.Island;

/// <summary>
/// Turns what calls back in the end into something to wait for. If the screen goes away before that, the waiting ends, and the rest never runs.
/// </summary>
internal static class Awaitable
{
    public static Task FromCallback(Action<Action> begin) => FromGenericCallback<bool>(done => begin(() => done(true)));

    public static Task<T> FromGenericCallback<T>(Action<Action<T>> begin)
    {
        // What waits goes on in the next frame, and not in the middle of the code that calls back.
        var source = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        begin(result => source.TrySetResult(result));
        return source.Task;
    }
}
