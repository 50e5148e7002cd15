using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

// The features' items that lie on the local player's points.
public sealed partial class GameData
{
    public Dictionary<int, List<AmmoData>>? selfAmmoData;   // by point

    private readonly Dictionary<int, AmmoDelta> earnedAmmo = [];   // by type

    /// <summary>What the local player has earned in this game, up to the last turn that is over.</summary>
    public AmmoDelta GetEarnedAmmo(AmmoType type) => earnedAmmo.GetValueOrDefault((int)type);

    /// <summary>Whether items lay on the point when the game began or was resumed.</summary>
    public bool HasAmmoDataAt(int point) => selfAmmoData?.ContainsKey(point) ?? false;

    public bool IsAmmoEnabledForGame(AmmoType type) =>
        selfAmmoData?.Values.Any(items => items?.Exists(item => item.ammoType == type) ?? false) ?? false;

    /// <summary>Whether the local player has landed on the point in this turn.</summary>
    public bool IsAmmoReadyToPick(int point) =>
        HasAmmoDataAt(point) && previousMovesData.TakeWhile(move => move.activeIndex == selfIndex).Any(move => move.end == point);

    public void RemoveAmmo(AmmoType type)
    {
        foreach (var items in selfAmmoData?.Values ?? Enumerable.Empty<List<AmmoData>>())
            items?.RemoveAll(item => item.ammoType == type);
    }

    /// <summary>A collected item stays in the list, as it does on the server: the game is played with such items to its end.</summary>
    private void ChangeAmmo(Dictionary<int, List<AmmoData>>? changes)
    {
        foreach (var (point, items) in changes ?? [])
            foreach (var item in items)
            {
                selfAmmoData ??= [];
                var there = selfAmmoData.GetValueOrDefault(point) ?? (selfAmmoData[point] = []);
                there.RemoveAll(old => old.ammoType == item.ammoType);
                there.Add(item);
            }
    }

    private void EarnAmmo(Dictionary<int, AmmoDelta>? earned)
    {
        foreach (var (type, delta) in earned ?? [])
        {
            var before = earnedAmmo.GetValueOrDefault(type);
            earnedAmmo[type] = new() { ammoPicked = before.ammoPicked + delta.ammoPicked, ammoRewardAwarded = before.ammoRewardAwarded + delta.ammoRewardAwarded };
        }
    }
}
