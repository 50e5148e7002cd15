using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Keeps what players report of each other, with the account of the player who wrote it.</summary>
internal sealed class Complaints(AccountStore accounts, ServerSettings settings) : IFeature
{
    private const int MaxKept = 100;
    private const int MaxLength = 200;

    public void AddTo(MessageHandlers handlers) => handlers.On<Report>(RouterHeader.User, UserPayloadURI.ReportMessage, Keep);

    private void Keep(Connection connection, Report report) => accounts.Change(books =>
    {
        var writer = books.FindByGameCode(report.gameCode ?? "") ?? throw new WireException("A player reports nobody.");
        if (report.message is not { Length: > 0 and <= MaxLength } message)
            throw new WireException("A player reports nothing.");
        books.Change<Record>(writer.Id, record =>
        {
            record.Complaints.Add(new Complaint { From = connection.Account, Message = message, At = settings.Clock.GetUtcNow() });
            // Whoever has reported most loses his oldest, so nobody pushes out what others say of him by reporting himself, not even from ten accounts.
            if (record.Complaints.Count > MaxKept)
                record.Complaints.Remove(record.Complaints.GroupBy(static complaint => complaint.From).MaxBy(static ofOne => ofOne.Count())!.First());
        });
    });

    internal sealed class Record : IRecord
    {
        public static string Key => "Record";

        public List<Complaint> Complaints = [];
    }

    internal sealed class Complaint
    {
        public long From;
        public string Message = "";
        public DateTimeOffset At;
    }
}
