using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Tests.Rooms;

public class MailboxTests
{
    /// <summary>Otherwise the room's players would sit at a still board for good, and no line in the log would say why.</summary>
    [Fact]
    public async Task WhatFailsAfterAPieceOfWorkHoldsUpNoOther()
    {
        List<string> done = [], failed = [];
        var mailbox = new Mailbox(error => failed.Add(error.Message), static () => throw new InvalidOperationException("afterwards"));
        mailbox.Post(() => done.Add("first"));
        mailbox.Post(() => done.Add("second"));
        await mailbox.StopAsync().WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal(["first", "second"], done);
        Assert.Equal(["afterwards", "afterwards"], failed);
    }
}
