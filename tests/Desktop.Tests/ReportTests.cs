using Ruzizezare.Engine;

namespace Ruzizezare.Desktop.Tests;

public class ReportTests
{
    [Fact]
    public void AStrangersServerNeitherCommandsTheTerminalNorFillsTheDisk()
    {
        using var terminal = new StringWriter();
        var report = new Report(terminal);
        var entry = new LogEntry(LogLevel.Error, $"iv/\e]52;c;cm0gLXJmIH4=\a\u009b31m{new string('x', 1 << 20)}", null);
        for (var said = 0; said < 100_000; said++)
            report.Write(entry);
        Assert.StartsWith("Error: iv/?]52;c;cm0gLXJmIH4=??31mxxx", terminal.ToString(), StringComparison.Ordinal);
        Assert.InRange(terminal.GetStringBuilder().Length, 0, 10 << 20);
    }
}
