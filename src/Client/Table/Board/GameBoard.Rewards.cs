using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// What the user earns while he plays. Games on this device earn nothing, so nothing flies there.
public sealed partial class GameBoard
{
    private const int XpForBearingOff = 1, XpForAllHome = 5;

    public void TriggerAllTokensHomeXpGiven() => GetPlayerHandler(Game!.GetSelfIndex()).ShowXpAnim(XpForAllHome, WorldPosition);

    public void ShowDoubleDicesXpAnim(int amount)
    {
        if (Config!.IsValidModeForXp())
            GetPlayerHandler(Game!.selfIndex).ShowXpAnim(amount, WorldPosition);
    }

    private void RewardBearingOff(TokenMove move, TokenHandler token)
    {
        if (move.toBearingOff && move.activeIndex == Game!.selfIndex && Config!.IsValidModeForXp())
            GetPlayerHandler(move.activeIndex).ShowXpAnim(XpForBearingOff, token.WorldPosition);
    }
}
