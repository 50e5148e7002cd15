using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Ruzizezare.Engine;

namespace Ruzizezare.Desktop;

/// <summary>
/// Keeps a second program off the same player's data: two would write over each other's settings, and the server of the second could not open
/// the accounts. The second brings the window of the first to the front in its place.
/// </summary>
internal sealed class OnlyStart : IDisposable
{
    private const int MillisecondsToAnswer = 2000;

    private readonly CancellationTokenSource end = new();
    private readonly FileStream? held;

    private OnlyStart(FileStream? held, string name)
    {
        this.held = held;
        // The window need not wait for the door.
        Task.Run(() => AnswerAsync(name));
    }

    /// <summary>Null if the game is open already. A folder that cannot be written to holds nobody up; the game itself says what is wrong with it.</summary>
    public static OnlyStart? Claim(string? folder)
    {
        if (folder == null)
            return new(null, "");
        try
        {
            Directory.CreateDirectory(folder);
            return new(new FileStream(Path.Combine(folder, "open"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), NameOf(folder));
        }
        catch (UnauthorizedAccessException)
        {
            return new(null, "");
        }
        catch (IOException)
        {
            return CallFirst(NameOf(folder)) ? null : new(null, "");
        }
    }

    public void Dispose()
    {
        end.Cancel();
        held?.Dispose();
    }

    /// <summary>False if nobody is there: then it was something else that failed.</summary>
    private static bool CallFirst(string name)
    {
        try
        {
            using var call = new NamedPipeClientStream(".", name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            call.Connect(MillisecondsToAnswer);
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private async Task AnswerAsync(string name)
    {
        while (name != "" && !end.IsCancellationRequested)
        {
            try
            {
                using var door = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await door.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                StageWindow.ComeForward();
            }
            catch (Exception error) when (error is IOException or OperationCanceledException or UnauthorizedAccessException)
            {
                return;
            }
        }
    }

    private static string NameOf(string folder) => $"ruzizezare-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))))[..16]}";
}
