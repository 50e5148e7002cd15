using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Passes;

internal static class EarnedAmmo
{
    /// <summary>What the whole game has paid into this pass.</summary>
    public static int AmmoRewardOf(this GameEnd result, AmmoType type) => result.ammoDelta?.GetValueOrDefault((int)type).ammoRewardAwarded ?? 0;
}
