/*
 * Checks that the report of log entries stays harmless and robust, whatever text it gets and
 * whatever state its terminal is in. One test floods a `Report` and measures what came out, the
 * other writes to a terminal that throws.
 */
using Ruzizezare.Engine;
using Ruzizezare.Server;

namespace Ruzizezare.Desktop.Tests;

public class ReportTests
{
    [Fact]
    public void AStrangersServerNeitherCommandsTheTerminalNorFillsTheDisk()
    {
        using var terminal = new StringWriter();
        var report = new Report(terminal);
        // Three control characters stand in the text, and a mebibyte of x follows them.
        var entry = new LogEntry(LogLevel.Error, $"iv/\e]52;c;cm0gLXJmIH4=\a\u009b31m{new string('x', 1 << 20)}", null);
        for (var said = 0; said < 100_000; said++)
            report.Write(entry);
        // Each control character has become a question mark, while the printable text around it
        // stays.
        Assert.StartsWith("Error: iv/?]52;c;cm0gLXJmIH4=??31mxxx", terminal.ToString(), StringComparison.Ordinal);
        // Unlimited, the loop would write about 100 billion characters. At most 10,485,760 may
        // arrive.
        Assert.InRange(terminal.GetStringBuilder().Length, 0, 10 << 20);
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void Write(char[] buffer, int index, int count) => throw new IOException("Input/output error");
    }

    [Fact]
    public void TheGameGoesOnWhenItsTerminalIsClosed()
    {
        var entry = new LogEntry(LogLevel.Info, "The line is back.", null);
        using var open = new StringWriter();
        using var closed = new ClosedTerminal();
        // `TerminalWriter` has to swallow the `IOException` of the closed one, or the test ends
        // here.
        foreach (var terminal in new[] { open, closed })
            new Report(new TerminalWriter(terminal)).Write(entry);
        Assert.Equal($"Info: The line is back.{Environment.NewLine}", open.ToString());
    }
}
