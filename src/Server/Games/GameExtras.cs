using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Games;

/// <summary>What features add to the game of one player. It goes with the seat, so a player who comes back finds it again. Whatever else a feature
/// wants to know later, it keeps in a record of its own.</summary>
internal sealed class GameExtras
{
    public Dictionary<int, List<AmmoData>> AmmoPieces = []; // by board point
    public Dictionary<int, AmmoDelta> Ammo = []; // by AmmoType, earned so far
    public bool WasSeasonPassLive;
    public bool IsWinStreakOn;
    public int TurnsBetweenAdverts; // 0: none are shown
    public int TurnsWithAdvertReRoll; // left, in which a player who lacks the gems may pay for other dice with an advert
    public int XpInPlay; // earned before the end
    public bool HasBroughtAllHome; // once is rewarded
    public int FreeReRolls; // left
    public int Wins; // of the games before that led to this rematch
    public List<MarkedCheckers> Marks = [];

    /// <summary>Marks some checkers for the player, drawn by lot. The opponent does not see it. Several features may mark the same one.</summary>
    /// <param name="ofOpponent">Marks the opponent's checkers, and not the player's own.</param>
    public void Mark(TokenSpecialAttribute mark, int count, bool ofOpponent = false) => Marks.Add(new() { Mark = mark, Count = count, AreOpponents = ofOpponent });

    /// <summary>All ammo, with what one more turn has earned.</summary>
    public Dictionary<int, AmmoDelta> GetAmmoWith(Dictionary<int, AmmoDelta>? earned) => Ammo.Concat(earned ?? []).GroupBy(static entry => entry.Key, static entry => entry.Value)
        .ToDictionary(static type => type.Key, static type => new AmmoDelta
        {
            ammoPicked = type.Sum(static delta => delta.ammoPicked),
            ammoRewardAwarded = type.Sum(static delta => delta.ammoRewardAwarded),
        });
}
