/*
 * Runs a whole server within the test, lets players send reports and requests to it, and checks
 * what is left of them for the host. One test closes the server before it reads the report, so
 * everything the report tells has to come from the data folder. The other looks straight into the
 * books of the running server.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Hosting;

public class HostReportTests
{
    [Fact]
    public async Task WhoeverRunsTheServerReadsWhatPlayersLeftForThem()
    {
        var folder = Directory.CreateTempSubdirectory("report").FullName;
        try
        {
            var settings = Quick.Settings with { DataFolder = folder };
            string annCode, benCode;
            // The block ends before the report is read, so the server has been disposed by then
            // and only what it left in the folder counts.
            await using (var server = await World.StartAsync(settings))
            {
                using var ann = await Player.EnterAsync(server, "ann");
                using var ben = await Player.EnterAsync(server, "ben");
                (annCode, benCode) = (ann.User.gameCode!, ben.User.gameCode!);
                server.Accounts.Change(static books => Quick.MakeMember("ann", books));
                await ann.SendAsync(new CustomUpdateMessage { PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { ResetRmData = true } }, RouterHeader.User);
                await ann.SendAsync(new AssignRMRequestMessage { PayloadURI = UserPayloadURI.AssignRM, Payload = new() { PhoneExtension = "+90", Phone = "5550100" } }, RouterHeader.User);
                Assert.Equal(0, (await ann.ExpectAsync<AssignRMResponseMessage>()).Payload!.ErrorCode);
                await ann.SendAsync(new ReportMessage { PayloadURI = UserPayloadURI.ReportMessage, Payload = new() { gameCode = benCode, message = "You\nfool" } }, RouterHeader.User);
                // No answer to the report is awaited, so this sign-in follows it, and the server
                // closes only after it is done.
                await ann.SignInAsync();
            }
            var report = HostReport.Read(settings);
            Assert.Equal(3, report.Count);
            Assert.Contains(folder, report[0], StringComparison.Ordinal);
            // The line break in "You\nfool" has become a space, which keeps one complaint on one
            // line.
            Assert.Matches($"\\({annCode}\\) reports .* \\({benCode}\\), who wrote \"You fool\"$", report[1]);
            Assert.EndsWith($"({annCode}): +90 5550100", report[2], StringComparison.Ordinal);
            // Where the server does not keep its accounts, there is nothing.
            var elsewhere = Path.Combine(folder, "elsewhere");
            Assert.Contains(elsewhere, Assert.Single(HostReport.Read(settings with { DataFolder = elsewhere })), StringComparison.Ordinal);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Only so many are kept of each player, and he can report himself, also from other accounts.</summary>
    [Fact]
    public async Task NobodyPushesOutWhatOthersHaveReportedOfHim()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ReportAsync(ann, "You fool");
        // Ten accounts with 15 reports each make 150, and ann's makes 151. Only 100 are kept, yet
        // hers, the oldest, still has to come first.
        for (var i = 0; i < 10; i++)
        {
            using var other = await Player.EnterAsync(server, $"ben {i}");
            for (var j = 0; j < 15; j++)
                await ReportAsync(other, "Hello");
            await other.SignInAsync();
        }
        var kept = server.Accounts.Change(static books => books.Read<Complaints.Record>(books.FindByDevice("ben")!.Id)).Complaints;
        Assert.Equal((100, "You fool"), (kept.Count, kept[0].Message));

        // The accused is ben in every call, and only the writer changes.
        Task ReportAsync(Player writer, string message) =>
            writer.SendAsync(new ReportMessage { PayloadURI = UserPayloadURI.ReportMessage, Payload = new() { gameCode = ben.User.gameCode, message = message } }, RouterHeader.User);
    }
}
