using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Cards;

/// <summary>Notices that an album has begun which the player has not seen yet.</summary>
public static class AlbumNews
{
    public static void Check()
    {
        if (CardCollectionManager.Own is not { } cards || !CardCollectionManager.IsUnlocked || cards.EventId == "")
            return;
        if (CardCollectionManager.Table.EventId != cards.EventId)
            PayloadSender.RequestConfig(ConfigMap.Of<CardCollectionConfig>().Type);
        // A player who has not been introduced to albums needs no news of one.
        if (!cards.IsLive || !GamePrefs.GetBool(Prefs.CCLobbyFtueShown) || !Remember(cards))
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, static () =>
        {
            // Whoever has opened one of its two packs by then knows the album.
            if (CardCollectionManager.Own?.Album.GetTotalUnopenedPacksCount() > 1)
                ModalManager.I.OpenModal(ModalNames.CardCollectionNewAlbumPopup);
        });
    }

    /// <summary>The player hears of the album, or looks into it: then it is no news any more.</summary>
    /// <returns>False if he knew it already.</returns>
    internal static bool Remember(CardCollectionManager cards)
    {
        var last = GamePrefs.GetString(Prefs.CurCardCollectionEventIdKey);
        if (last == cards.EventId)
            return false;
        GamePrefs.SetString(Prefs.CurCardCollectionEventIdKey, cards.EventId);
        GamePrefs.Flush();
        if (last != "")
            cards.NewCards.Clear();
        return true;
    }
}
