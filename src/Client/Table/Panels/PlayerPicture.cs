using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>How a player of a game looks, wherever he is shown.</summary>
public static class PlayerPicture
{
    /// <summary>The face of whatever is no person. No player can choose it.</summary>
    private const string Automaton = "faces/automaton";

    /// <summary>The picture in a rim of the player's colour, the same as that of his checkers.</summary>
    public static void Show(this Avatar avatar, PlayerData player)
    {
        avatar.Rim = player.index == 0 ? AvatarRim.Ivory : AvatarRim.Night;
        avatar.Player = player.name ?? "";
        avatar.SetFrame(player.frameID);
        var isAutomaton = player.playerType == PlayerType.Bot || player.avatarID == Automaton;
        avatar.SetAvatar(isAutomaton ? null : player.avatarID, isAutomaton ? null : player.profilePicURL);
        if (isAutomaton)
            avatar.Face = Automaton;
    }

    public static void ShowLevel(this Avatar avatar, long xp) => avatar.Level = ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(xp);
}
