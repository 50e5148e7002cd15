using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

/// <summary>
/// A feature's part of the signed-in player: what it knows of him, what a game changes about it, and the times that run down. It is made anew with
/// every user record. One that fails stops no other.
/// <code>
/// catalog.PlayerPart&lt;SeasonPass>();
/// UserManager.I.userData!.Part&lt;SeasonPass>().Data
/// </code>
/// </summary>
public abstract class PlayerPart
{
    protected UserData User { get; private set; } = null!;

    /// <summary>Takes over what the server's record says.</summary>
    protected virtual void Read(UserPayload record)
    {
    }

    /// <summary>A game on a server has ended. The server books the same.</summary>
    public virtual void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
    }

    /// <summary>Some real time has passed, perhaps days. Times count down here, see <see cref="RunsOut"/>.</summary>
    public virtual void Count(double elapsed)
    {
    }

    /// <summary>Takes the time off. True in the moment when nothing is left; a time that has run out rests until it is set anew.</summary>
    protected internal static bool RunsOut(ref double secondsLeft, double elapsed)
    {
        if (secondsLeft <= 0)
            return false;
        secondsLeft = Math.Max(0, secondsLeft - elapsed);
        return secondsLeft == 0;
    }

    /// <summary>Runs once all times have had their share.</summary>
    protected static void AtEnd(Action ending) => UserManager.I.AtEnd(ending);

    /// <summary>Asks the server for news until it answers: the question or the answer may be lost with the connection.</summary>
    protected static void Ask(string payloadURI) =>
        AtEnd(() => UserManager.I.AskForNews(payloadURI, () => PayloadSender.Send(payloadURI, new EmptyRequest())));

    internal void Begin(UserData user, UserPayload record)
    {
        User = user;
        Read(record);
    }
}

internal sealed record PlayerPartSource(Func<PlayerPart> Make);

public static class PlayerParts
{
    public static void PlayerPart<T>(this Catalog catalog) where T : PlayerPart, new() => catalog.Add(typeof(T).FullName!, new PlayerPartSource(static () => new T()));
}
