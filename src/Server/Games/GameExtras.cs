using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Games;

/// <summary>What features add to the game of one player. It goes with the seat, so whoever comes back finds it again. Whatever else a feature
/// wants to know later, it keeps in a record of its own.</summary>
internal sealed class GameExtras
{
    public Dictionary<int, List<AmmoData>> AmmoPieces = []; // by board point
    public Dictionary<int, AmmoDelta> Ammo = []; // by AmmoType, earned so far
    public bool WasSeasonPassLive;
    public bool IsWinStreakOn;
    public int XpInPlay; // earned before the end

    /// <summary>Adds what a turn has earned.</summary>
    public void Add(Dictionary<int, AmmoDelta>? earned)
    {
        foreach (var (type, delta) in earned ?? [])
        {
            var sum = Ammo.GetValueOrDefault(type);
            Ammo[type] = new() { ammoPicked = sum.ammoPicked + delta.ammoPicked, ammoRewardAwarded = sum.ammoRewardAwarded + delta.ammoRewardAwarded };
        }
    }
}
