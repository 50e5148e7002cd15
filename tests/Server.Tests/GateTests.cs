using System.Text.RegularExpressions;

namespace Ruzizezare.Server.Tests;

public sealed partial class GateTests
{
#if DEBUG // A server for players asks no lock for its turn.
    [Theory]
    [InlineData(GateOrder.Tables, GateOrder.Books, false)]
    [InlineData(GateOrder.Books, GateOrder.Last, false)]
    [InlineData(GateOrder.Books, GateOrder.Tables, true)]
    [InlineData(GateOrder.Last, GateOrder.Books, true)]
    [InlineData(GateOrder.Last, GateOrder.Last, true)]
    internal void ALockOutOfTurnFailsAtOnce(GateOrder first, GateOrder second, bool isWrong)
    {
        var (outer, inner) = (new Gate(first), new Gate(second));
        Assert.Equal(isWrong, LockWatch.Catches(() =>
        {
            using (outer.Enter())
            using (outer.Enter())
            using (inner.Enter())
            {
            }
        }));
        // Whatever has happened, nothing is held any more.
        Assert.False(LockWatch.Catches(() => new Gate(GateOrder.Tables).Enter().Dispose()));
    }
#endif

    [Fact]
    public void TheServerHasNoOtherLocks()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Ruzizezare.slnx")))
            folder = folder.Parent!;
        var others = Directory.EnumerateFiles(Path.Combine(folder.FullName, "src", "Server"), "*.cs", SearchOption.AllDirectories)
            .Where(static file => Path.GetFileName(file) != "Gate.cs" && OtherLock().IsMatch(File.ReadAllText(file)));
        Assert.Equal([], others);
    }

    [GeneratedRegex(@"\block \(|\bLock \w+ =|\bMonitor\.|\b(SemaphoreSlim|Semaphore|Mutex|SpinLock|ReaderWriterLockSlim)\b")]
    private static partial Regex OtherLock();
}
