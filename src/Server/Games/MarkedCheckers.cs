using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Games;

/// <summary>The checkers that carry a feature's mark in the eyes of one player.</summary>
internal sealed class MarkedCheckers
{
    public TokenSpecialAttribute Mark;
    public bool AreOpponents;
    public int Count;
    public int[]? Checkers; // by index; not drawn before their owner sits at the table

    /// <summary>Draws them from those that are still to be borne off.</summary>
    public void Draw(PlayerData owner, Random random)
    {
        int[] inPlay = [.. owner.tokenData.Where(static token => token.state != TokenState.BearingOff).Select(static token => token.index)];
        random.Shuffle(inPlay);
        Checkers = inPlay[..Math.Clamp(Count, 0, inPlay.Length)];
    }
}
