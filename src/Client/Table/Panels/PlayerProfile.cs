using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>The way from a player at the table to the profile.</summary>
internal static class PlayerProfile
{
    /// <summary>Games on this device have no players whom a server knows.</summary>
    public static bool CanOpen => GameManager.I is
    {
        gameConfiguration: not null,
        Kind.IsAgainstPeople: true,
        gameState: not (GameState.Matching or GameState.Joining),
    };

    public static void Open(int index)
    {
        if (!CanOpen || GameManager.I.gameData?.GetPlayer(index) is not { } player)
            return;
        AudioManager.I.PlayClickEffect();
        if (player.playerStat is { } stat)
            Profiles.I?.OpenProfile(stat);
        else if (GameManager.I.gameData.IsVipGame)
            Profiles.I?.OpenProfile(player.fbid, player.gameCode, player.name, player.profilePicURL);
        else
            Profiles.I?.OpenProfile(player.TournIndex, () => player.playerStat);
    }
}
