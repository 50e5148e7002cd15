using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>Tells the server from where players come to the puzzles.</summary>
internal static class PuzzlesLog
{
    /// <param name="byUser">He has asked for them; else they came up by themselves.</param>
    public static void PopUpLaunch(bool byUser, string source) => ServerEventsHelper.I.SendServerEvent(new ServerEventPayload
    {
        Kingdom = ModalStatEvents.puzzlePopUp,
        Phylum = byUser ? 0 : 1,
        Family = byUser ? "user_initiated" : "system",
        Genus = source,
    });
}
