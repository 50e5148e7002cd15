using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

/// <summary>
/// A feature's part of the signed-in player: what it knows of him, what a game changes about it, and the times that run down. It is made anew with
/// every user record. One that fails stops no other.
/// <code>
/// catalog.PlayerPart&lt;SeasonPassManager>();
/// catalog.PlayerNews&lt;SeasonPassManager, SeasonPassData>(UserPayloadURI.SeasonPassData, static (pass, data) => pass.SetSeasonPassData(data));
/// UserManager.I.userData!.Part&lt;SeasonPassManager>().Data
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

    /// <summary>The player has done something that a quest may be about, see <see cref="UserData.TellDeed"/>.</summary>
    public virtual void OnDeed(QuestType deed, long value)
    {
    }

    /// <summary>A broken line is back. Neither the user record nor the information on the lobby comes again then: what may have changed meanwhile has
    /// to be asked for, see <see cref="Ask"/>.</summary>
    public virtual void OnReconnected()
    {
    }

    /// <summary>A game has counted whose result never came. Whatever games change is to be asked for here, or taken from the record.</summary>
    /// <param name="record">As a sign-in would bring it now. What it tells only once comes again with the next one.</param>
    public virtual void OnMissedGame(UserPayload record) => OnReconnected();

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
    /// <param name="answerURI">For an answer that has another address than the question.</param>
    protected static void Ask(string payloadURI, WireMessage? question = null, string? answerURI = null) =>
        AtEnd(() => UserManager.I.AskForNews(answerURI ?? payloadURI, () => PayloadSender.Send(payloadURI, question ?? new EmptyRequest())));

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

    /// <summary>
    /// Lets a part of the player read a message of the user service, such as the answer to what it has asked. What shows the feature is made anew.
    /// </summary>
    public static void PlayerNews<TPart, TPayload>(this Catalog catalog, string payloadURI, Action<TPart, TPayload> read) where TPart : PlayerPart =>
        catalog.UserMessage<TPayload>(payloadURI, payload =>
        {
            // It may come when the player has just signed out.
            if (UserManager.I.userData is not { } user)
                return;
            read(user.Part<TPart>(), payload);
            FeatureManager.I.TellNews();
        });

    /// <summary>Asks for news when a tester has changed what the feature knows of the player.</summary>
    public static void AskAfterTest(this Catalog catalog, string payloadURI, Func<CustomDataUpdate, bool> hasChanged, WireMessage? question = null, string? answerURI = null) =>
        catalog.ReadAlong<CustomDataUpdate>(payloadURI, UserPayloadURI.CustomDataUpdate, news =>
        {
            if (hasChanged(news))
                UserManager.I.AskForNews(answerURI ?? payloadURI, () => PayloadSender.Send(payloadURI, question ?? new EmptyRequest()));
        });
}
