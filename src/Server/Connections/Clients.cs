using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Connections;

/// <summary>The devices that are connected, one connection each.</summary>
internal sealed class Clients(AccountStore accounts, ServerSettings settings) : IFeature
{
    private static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(8); // a line may be slow, and a game be played on it

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Dictionary<string, Connection> byDevice = [];
    private readonly Dictionary<long, List<Connection>> byPlayer = []; // a member may be here on several devices
    private readonly Hearings hearings = new(settings.LineClock);

    /// <summary>A player is connected, or is no more.</summary>
    public event Action<long>? CameOrWent;

    /// <summary>A player speaks on a line that was not his before. The books may be open.</summary>
    public event Action<long>? Came;

    public int Count => byDevice.Count;

    /// <summary>A player's line is back, and he goes on without a new sign-in. What all others heard meanwhile has passed him by.</summary>
    public event Action<Connection>? CameBack;

    public IReadOnlyList<Connection> SignedIn
    {
        get
        {
            using (gate.Enter())
                return [.. byPlayer.Values.SelectMany(static lines => lines)];
        }
    }

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<RouterJoin>(RouterHeader.Join, null, Join);
        handlers.On(RouterHeader.HeartbeatAck, "", static connection => connection.OnHeartbeatAnswered());
    }

    /// <summary>Null for a player who is not there. Whatever anybody does, his friends are looked for, so nobody is sought among all who are here.</summary>
    public Connection? Find(long account)
    {
        using (gate.Enter())
            return byPlayer.GetValueOrDefault(account)?[^1];
    }

    /// <summary>From now on this player speaks on the line, or nobody.</summary>
    public void SignIn(Connection connection, long? player)
    {
        var former = connection.Player;
        using (gate.Enter())
        {
            var isHere = TryTakeOut(connection);
            connection.Player = player;
            if (isHere)
                PutIn(connection);
        }
        if (player is { } account && account != former)
            Came?.Invoke(account);
    }

    public void Remove(Connection connection)
    {
        hearings.End(connection);
        bool wasHere;
        using (gate.Enter())
            wasHere = TryTakeOut(connection);
        if (wasHere && connection.IsSignedIn)
            CameOrWent?.Invoke(connection.Account);
    }

    /// <summary>The device's id is random and known to that device alone, so a client that has it speaks for the device's guest, or for the member
    /// who has signed in on it. The other names that a client gives prove nothing.</summary>
    private void Join(Connection connection, RouterJoin join)
    {
        if (string.IsNullOrEmpty(join.deviceId) || connection.Device is not null)
            throw new WireException("A client joins without a device, or twice.");
        if (join is { newsHeard: not null, run: not null } && Find(join.deviceId) is { IsRetired: false, IsSilent: false, Run: not null } present && present.Run != join.run)
        {
            // The program only comes back, from its computer's sleep for instance. The player has turned to another one meanwhile, and may be playing there.
            _ = AskForPlaceAsync(connection, present);
            return;
        }
        (connection.Device, connection.Run) = (join.deviceId, join.run);
        if (accounts.Change(books => SocialMember.FindAgain(join, books) ?? books.FindByDevice(join.deviceId)) is { } account && IsMeant(account, join))
            connection.Player = account.Id;
        connection.IsForNobody = !connection.IsSignedIn && !string.IsNullOrEmpty(join.gameCode);

        Connection? former;
        using (gate.Enter())
        {
            if (byDevice.TryGetValue(join.deviceId, out former))
                TryTakeOut(former);
            PutIn(connection);
        }
        if (former != null)
        {
            // On another computer with the same player's data the program must not come back by itself, or the two would cut each other off without end.
            // A program's own connections may arrive in any order when its line was lost, and it does come back.
            if (join.run is not null && join.run == former.Run)
                former.Close();
            else
                RefuseOnceAwake(former);
        }
        if (connection.IsSignedIn)
            accounts.Change(books => books.TellPurse(connection.Account));
        var known = hearings.Begin(connection);
        connection.Send(new WireMessage { RouterHeader = RouterHeader.JoinAck, Count = known });
        // The server was started anew with older accounts, from a backup for instance. Nothing that the player does now would have an answer.
        if (connection.IsForNobody && known == 0)
            connection.Send(RouterHeader.User, UserPayloadURI.UserGetError, new UserGetError { Payload = new() { errorCode = SignInError.IdentityRefused, msg = "SIGN_IN_EXPIRED" } });
        if (!connection.IsSignedIn)
            return;
        if (join.newsHeard is { } heard)
        {
            foreach (var message in accounts.Change(books => News.FindUnheard(heard, connection, books).ToArray()))
                connection.Send(message);
            CameBack?.Invoke(connection);
        }
        Came?.Invoke(connection.Account);
        CameOrWent?.Invoke(connection.Account);
    }

    private Connection? Find(string device)
    {
        using (gate.Enter())
            return byDevice.GetValueOrDefault(device);
    }

    private void PutIn(Connection connection)
    {
        byDevice.Add(connection.Device!, connection);
        if (!connection.IsSignedIn)
            return;
        if (!byPlayer.TryGetValue(connection.Account, out var lines))
            byPlayer.Add(connection.Account, lines = []);
        lines.Add(connection);
    }

    /// <summary>False for a line that has ended, or whose device has another one by now.</summary>
    private bool TryTakeOut(Connection connection)
    {
        if (connection.Device is not { } device || byDevice.GetValueOrDefault(device) != connection)
            return false;
        byDevice.Remove(device);
        if (connection.IsSignedIn && byPlayer[connection.Account] is var lines && lines.Remove(connection) && lines.Count == 0)
            byPlayer.Remove(connection.Account);
        return true;
    }

    private static void Refuse(Connection connection)
    {
        connection.Send(new WireMessage { RouterHeader = RouterHeader.ConnectionRefused });
        connection.Close();
    }

    /// <summary>What is said to a computer that sleeps is read when it wakes up, and the player may be back there by then.</summary>
    private static void RefuseOnceAwake(Connection connection)
    {
        connection.Retire();
        connection.WhenHeard(() => Refuse(connection));
    }

    /// <summary>Refuses a program if the other one is still there. That one's computer may sleep by now, too: then its place is free when the program tries
    /// again, which it does at once.</summary>
    private async Task AskForPlaceAsync(Connection connection, Connection present)
    {
        present.WhenHeard(() => Refuse(connection));
        await Task.Delay(longestAnswer, settings.LineClock);
        if (connection.IsRetired)
            return;
        present.Close();
        connection.Close();
    }

    /// <summary>A client that comes back goes on for the player it knows. If that player is gone, another one on the same device must not bear what
    /// it says.</summary>
    private static bool IsMeant(Account account, RouterJoin join) => string.IsNullOrEmpty(join.gameCode) || join.gameCode == account.GameCode;
}
