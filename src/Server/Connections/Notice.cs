using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Connections;

/// <summary>A message from the server that the player sees on any screen.</summary>
internal static class Notice
{
    /// <summary>Clients know the texts by their keys.</summary>
    public static AnnouncementDataMessage Of(string title, string text, long gold = 0) => new()
    {
        RouterHeader = RouterHeader.Announcement,
        Payload = new AnnouncementData { Title = title, Message = text, ButtonText = "OKAY", CanClose = true, Gold = gold },
    };
}
