using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Remembers that a player has left the scripted first game behind: it never comes again, even if the device has forgotten it.</summary>
internal sealed class FirstLessons(AccountStore accounts) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On<FTUEData>(RouterHeader.User, UserPayloadURI.FtueStat, (connection, progress) =>
        accounts.Change(books => books.Change<LessonRecord>(connection.Account, record =>
        {
            record.IsOver = true;
            record.HasStarted |= progress.TutStart == 1;
            record.HasFinished |= progress.TutEnd == 1;
        })));
}

internal sealed class LessonRecord : IRecord
{
    public static string Key => "LessonRecord";

    public bool IsOver, HasStarted, HasFinished;
}
