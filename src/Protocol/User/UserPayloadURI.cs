/*
 * Ties each short code of the user service to the message types that go with it: FromClient names
 * what a client sends, FromServer what the server sends, and a constant with both goes either way.
 * The class is partial, and the membership and leaderboard codes join it from the Vip folder, so
 * compare a new code with theirs as well.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>What a message of the user service is about. Each feature adds its own part of this class in its own folder.</summary>
[RoutedOn(RouterHeader.User)]
public static partial class UserPayloadURI
{
    [FromClient<UserGetMessage>, FromServer<UserPayloadMessage>] public const string UserGet = "UG";
    [FromServer<UserGetError>] public const string UserGetError = "UGE";
    [FromClient<WireMessage>, FromServer<MissedGameMessage>] public const string MissedGame = "MG";
    /// <summary>
    /// One type serves both directions, so a change to its fields touches what each side writes and
    /// reads.
    /// </summary>
    [FromClient<CustomUpdateMessage>, FromServer<CustomUpdateMessage>] public const string CustomDataUpdate = "CDU";
    [FromClient<NameChangeMessage>] public const string NameChange = "NC";
    [FromClient<WireMessage>] public const string UserDelete = "UD";
    [FromClient<CountryChangeMessage>] public const string CountryChange = "CC";
    [FromClient<LevelledUpMessage>] public const string LevelledUp = "LU";
    [FromClient<AvatarChangeMessage>] public const string AvatarChange = "AC";
    [FromServer<ChangeAckMessage>] public const string ChangeAck = "CHACK";
    [FromServer<ExperienceSwitchMessage>] public const string ExperienceSwitch = "EXS";
    [FromClient<ReportMessage>] public const string ReportMessage = "RM";
}
