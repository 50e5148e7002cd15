using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Cards;

/// <summary>The player's album of the event that runs. It changes only as the server's answers say.</summary>
public sealed partial class CardCollectionManager : PlayerPart
{
    private bool isFetched, isOutdated;

    public static CardCollectionConfig Table => ConfigManager.I.GetConfig<CardCollectionConfig>();

    /// <summary>Null while no player is signed in.</summary>
    public static CardCollectionManager? Own => UserManager.I.userData?.Part<CardCollectionManager>();

    public static bool IsUnlocked => FeatureManager.I.IsFeatureUnlocked(FeatureType.CARD_COLLECTION);

    public CardCollectionAlbumData Album { get; private set; } = new();

    /// <summary>Until then only packs and times are known. A new album has a table of its own, which comes a moment later.</summary>
    public bool IsAlbumHere => isFetched && Table.EventId == EventId;

    public NewCards NewCards { get; } = new();

    public string EventId => Album.featureEventTimeData?.currentEventId ?? "";

    public double TimeLeft => Album.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0;

    public bool IsLive => TimeLeft > 0;

    /// <summary>The packs on sale now, unless the album has become too full for them.</summary>
    public CcSalesPackData? Sale =>
        IsUnlocked && Album.ccSalesPackData is { IsRunning: true, pkgId: not null } sale && (!IsAlbumHere || Album.HasUseFor(sale.Rewards ?? [], Table)) ? sale : null;

    /// <summary>The album has shown the player, since he came, that something is on sale.</summary>
    public bool HasPointedAtSale { get; set; }

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (result.cCCardPackRoomData is not { PackType: > 0 } pack)
            return;
        AddPack(pack.PackType);
        PackNews.Count();
    }

    /// <summary>There may have been a pack in the pot.</summary>
    public override void OnMissedGame(UserPayload record)
    {
        if (IsUnlocked)
            AskForAlbum();
    }

    public override void Count(double elapsed)
    {
        if (Album.featureEventTimeData is { } time && (RunsOut(ref time.timeLeftToNextStartInSeconds, elapsed) | RunsOut(ref time.timeLeftToNextEndInSeconds, elapsed)))
            AskForAlbum();
        if (Album.ccSalesPackData is { } sale && (RunsOut(ref sale.SaleStartsIn, elapsed) | RunsOut(ref sale.SaleEndsIn, elapsed)))
            Ask(UserPayloadURI.GetCcSalesPackData);
    }

    public void AddPack(int type)
    {
        Album.AddPacks(type);
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
    }

    /// <summary>Asks for the whole album, unless it is there.</summary>
    public void Fetch()
    {
        if (!isFetched)
            AskForAlbum();
    }

    internal void Read(LobbyInfoGet info)
    {
        if (!CardRequests.IsAnyOpen)
            Album.unopenedPacksCounts = info.ccUnopenedCardPacksCounts;
        if (info.featureTimeDataByType?.GetValueOrDefault((int)FeatureEventType.CardCollection) is { } time)
        {
            var isNextAlbum = isFetched && time.currentEventId != EventId;
            Album.featureEventTimeData = time;
            if (isNextAlbum)
            {
                isFetched = false;
                AskForAlbum();
            }
        }
        SetSale(info.ccSalesPackData);
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
    }

    internal void SetAlbum(CardCollectionAlbumData album)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.CardCollectionTime);
        (Album, isFetched) = (album, true);
        isOutdated = CardRequests.IsAnyOpen;
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
        AlbumNews.Check();
    }

    internal void SetSale(CcSalesPackData? sale)
    {
        if (sale == null)
            return;
        Album.ccSalesPackData = sale;
        EventManager.I.TriggerEvent(EventType.OnCcSalesPackDataUpdate);
    }

    private static void AskForAlbum()
    {
        FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.CardCollectionTime);
        Ask(UserPayloadURI.GetCardCollectionAlbumData);
    }
}
