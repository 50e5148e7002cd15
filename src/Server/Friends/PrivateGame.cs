using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Friends;

/// <summary>A game among friends. Its room waits for a player who knows the code, or for the friend who was challenged.</summary>
internal sealed class PrivateGame : GameKind
{
    private const float TimeToAcceptChallenge = 60;

    public override bool IsByInvitation => true;

    public override bool Includes(GameTerms terms) => terms is
    {
        Mode: GameMode.Private,
        Suite: SuiteType.Regular,
        RoomType: RoomType.Classic or RoomType.Hypergammon,
        IsTournament: false,
    };

    public override float GetTimeToAccept(GameTerms terms) => terms.ChallengedCode is null ? 0 : TimeToAcceptChallenge;
}
