using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that sends characters of its own to the open tables, in place of the usual bots.</summary>
internal interface IBotCardPart : IPart
{
    /// <param name="peer">The player that the bot sits down with.</param>
    void AddTo(PlayerInfo bot, PlayerInfo peer, Random random);
}
