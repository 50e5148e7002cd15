using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Ruzizezare.Desktop;

/// <summary>
/// Keeps a second program off the same player's data: two would write over each other's settings, and the server of the second could not open
/// the accounts. The second brings the window of the first to the front in its place, and hands on the link or message that it was opened with.
/// </summary>
internal sealed class OnlyStart : IDisposable
{
    private const int MillisecondsToAnswer = 2000, MillisecondsForTry = 200, MostBytes = 4096;
    private const string Lock = "open", Door = "door";

    private const int AnyProgram = -1;

    private readonly CancellationTokenSource end = new();
    private readonly FileStream? held;

    private OnlyStart(FileStream? held, string name)
    {
        this.held = held;
        // The window need not wait for the door.
        Task.Run(() => AnswerAsync(name));
    }

    /// <summary>The user wanted to open the game again, with this link or message. It comes from any thread.</summary>
    public event Action<string>? OpenedAgain;

    /// <summary>Null if the game is open already. A folder that cannot be written to does not hold the player up; the game itself says what is wrong with it.</summary>
    public static OnlyStart? Claim(string? folder, string? link)
    {
        if (folder == null)
            return new(null, "");
        try
        {
            Directory.CreateDirectory(folder);
            var held = new FileStream(Path.Combine(folder, Lock), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            // One folder can have many paths, so a program that comes later finds the door's name inside it.
            var name = $"ruzizezare-{RandomNumberGenerator.GetHexString(16, lowercase: true)}";
            File.WriteAllText(Path.Combine(folder, Door), name);
            return new(held, name);
        }
        catch (UnauthorizedAccessException)
        {
            return new(null, "");
        }
        catch (IOException)
        {
            return CallFirst(Path.Combine(folder, Door), link) ? null : new(null, "");
        }
    }

    public void Dispose()
    {
        end.Cancel();
        held?.Dispose();
    }

    /// <summary>False if no other program is there: then it was something else that failed.</summary>
    private static bool CallFirst(string door, string? link)
    {
        // Windows lets only the program in front decide who comes there next.
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(AnyProgram);
        for (var tries = MillisecondsToAnswer / MillisecondsForTry; tries > 0; tries--)
            try
            {
                using var call = new NamedPipeClientStream(".", File.ReadAllText(door), PipeDirection.Out, PipeOptions.CurrentUserOnly);
                call.Connect(MillisecondsForTry);
                call.Write(Encoding.UTF8.GetBytes(link ?? ""));
                return true;
            }
            catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException or ArgumentException)
            {
                // The first one may still be on its way to the door.
                Thread.Sleep(MillisecondsForTry / 10);
            }
        return false;
    }

    private async Task AnswerAsync(string name)
    {
        while (name != "" && !end.IsCancellationRequested)
        {
            try
            {
                using var door = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await door.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                if (await ReadAsync(door).ConfigureAwait(false) is { Length: > 0 } link)
                    OpenedAgain?.Invoke(link);
                StageWindow.ComeForward();
            }
            catch (Exception error) when (error is IOException or OperationCanceledException or UnauthorizedAccessException)
            {
                return;
            }
        }
    }

    private async Task<string> ReadAsync(Stream call)
    {
        var text = new byte[MostBytes];
        return Encoding.UTF8.GetString(text, 0, await call.ReadAtLeastAsync(text, MostBytes, throwOnEndOfStream: false, end.Token).ConfigureAwait(false));
    }

    [DllImport("user32")]
    private static extern int AllowSetForegroundWindow(int program);
}
