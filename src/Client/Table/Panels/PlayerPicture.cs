using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>How a player of a game looks, wherever he is shown.</summary>
public static class PlayerPicture
{
    /// <summary>The picture in a rim of the player's colour, the same as that of his checkers.</summary>
    public static void Show(this Avatar avatar, PlayerData player)
    {
        avatar.Rim = player.index == 0 ? AvatarRim.Ivory : AvatarRim.Night;
        avatar.Player = player.name ?? "";
        avatar.Face = player.playerType == PlayerType.Bot ? "faces/automaton" : player.avatarID;
    }
}
