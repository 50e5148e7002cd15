using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Friends;

/// <summary>Shows players the faces of bots, and can say who they are: a tap on any face leads to a profile.</summary>
internal interface IKnowsBots : IPart
{
    PlayerStat? FindCard(string? gameCode);
}
