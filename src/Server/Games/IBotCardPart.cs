using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that sends somebody of its own to the open tables, under the card of a bot. Every class that implements it is found at the start.</summary>
internal interface IBotCardPart : IPart
{
    /// <param name="peer">Whom the bot is to play with.</param>
    void AddTo(PlayerInfo bot, PlayerInfo peer, Random random);
}
