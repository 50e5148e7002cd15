using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Friends;

/// <summary>A feature that shows players the faces of bots, and can describe each: a click on any face leads to a profile.</summary>
internal interface IKnowsBots : IPart
{
    PlayerStat? FindCard(string? gameCode);

    /// <summary>They pass for people, and get an account when a player wants more of them.</summary>
    bool CanBeFriends => true;
}
