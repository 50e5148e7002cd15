/*
 * Registers what friends' chat adds to the client: the player's chat state, a switch in the
 * settings, the two modals, a push message and the handlers for incoming messages. Every handler
 * is static and looks up LobbyChats.Current at the moment it runs, so an event that finds no
 * current chats is dropped by the null check.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>What friends write to each other outside of games.</summary>
internal sealed class LobbyChatContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<LobbyChats>();
        // Turning the switch only sends the wish. The state is read from
        // lobbyChatNotificationDisabled, which changes when the acknowledgement arrives, and
        // without current chats it reads as off.
        catalog.Setting(new(SettingsGroup.General, "lobby-chat", Icons.Bell, "LOBBY_CHAT_SWITCH", "CHAT_NOTIF_STATE")
        {
            NeedsPlayer = true,
            StateElsewhere = static () => LobbyChats.Current is { lobbyChatNotificationDisabled: false },
            Turned = static isOn => LobbyChats.Current?.SendNotificationSwitch(isOn),
        });
        catalog.DebugOption("Write and read the chats", static () => LobbyChats.Current?.TestRunOnChat());
        catalog.Modal<LobbyChatMessageModal>(ModalNames.LobbyChatMessageModal);
        catalog.Modal<LobbyChatSlider>(ModalNames.LobbyChatSlider);
        catalog.PushMessage(new(PushType.LobbyChat, NotificationChannels.FRIEND_CHAT, "WRITES_TO_YOU", static message => LobbyChats.Current?.Open(message)));
        // Chat lines and the fetched missed ones share one header, so the type decides. A message
        // without a payload matches neither branch and is ignored.
        catalog.Router(RouterHeader.Chat, static message =>
        {
            if (message is LobbyChatReceived { Payload: { } line })
                LobbyChats.Current?.OnMessage(line);
            else if (message is FetchLobbyChatAck { Payload: { } missed })
                LobbyChats.Current?.OnMissed(missed);
        });
        catalog.UserMessage<LobbyChatMuteUserAck>(UserPayloadURI.LobbyChatMuteUserAck, static answer => LobbyChats.Current?.OnMuted(answer));
        catalog.UserMessage<LobbyChatDisableNotificationAck>(UserPayloadURI.LobbyChatDisableNotificationAck, static answer => LobbyChats.Current?.OnNotificationSwitch(answer));
    }
}
