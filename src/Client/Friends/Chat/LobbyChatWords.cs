using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

internal static class LobbyChatWords
{
    /// <summary>What a line says, in the player's language where it is a text of the game's own.</summary>
    public static string Of(LobbyChatMessage message) => message.msgType switch
    {
        LobbyChatType.Emoji => LocaleManager.I.GetLocaleString("EMOJI"),
        LobbyChatType.TextOfTheGame => OthersWords.Tame(LocaleManager.I.GetLocaleString(message.message ?? "")), // another program may name one that there is not
        _ => OthersWords.Tame(message.message ?? ""),
    };
}

public static class LobbyChatOpeners
{
    /// <summary>Opens the conversation with a friend.</summary>
    public static void Open(FriendScrollData friend)
    {
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(friend));
    }
}

/// <summary>With whom the player wants to talk.</summary>
public sealed class LobbyChatModalData(FriendScrollData friend) : ModalData
{
    public readonly FriendScrollData friend = friend;
}
