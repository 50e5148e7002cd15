using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>On a server that lives by adverts, players who have bought nothing see one now and then. It begins after their first games.</summary>
internal sealed class AdSupport(ServerSettings settings)
    : ISignInPart, IUserRecordPart, IAfterSignIn, IGameStartPart, IGameEndPart, ITesterPart
{
    /// <summary>Players who came by this campaign see adverts on any server.</summary>
    private const string Campaign = "adverts";

    private const int FirstLevel = 2;
    private const int TurnsBetween = 8;
    private const int GamesBetween = 3;

    private static readonly TimeSpan longPause = TimeSpan.FromMinutes(1);

    public static GameReward ForReturning => new() { currencyType = GameCurrencyType.Gold, currencyCount = 50 };

    public bool Includes(long account, Books books) => (settings.HasAdverts || books.Read<AdRecord>(account).CameByAdverts) && !HasBought(account, books);

    /// <summary>The copy of the program says what it was handed out for.</summary>
    public void OnSignIn(long account, UserGet request, Books books)
    {
        if (request.campaign == Campaign && !books.Read<AdRecord>(account).CameByAdverts)
            books.Change<AdRecord>(account, static record => record.CameByAdverts = true);
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.enableCmpSdk = Includes(account.Id, books);
        if (record.enableCmpSdk)
            record.IaaData = new()
            {
                IsIAAUser = true,
                UnlocksAt = FirstLevel,
                IsBannerAdsEnabled = true,
                NoAdsOnPurchaseBannerEnabled = true,
                SessionResumeAds = new() { IsEnabled = true, TriggerThreshold = (int)longPause.TotalSeconds, Reward = ForReturning },
            };
    }

    /// <summary>A player who has bought something since the last visit hears that the adverts are over.</summary>
    public IEnumerable<WireMessage> GetNews(long account, Books books)
    {
        var record = books.Read<AdRecord>(account);
        var (saw, sees) = (record.SeesAdverts, Includes(account, books));
        if (saw == sees)
            return [];
        record.SeesAdverts = sees;
        books.Write(account, record);
        return saw && HasBought(account, books)
            ? [new ExperienceSwitchMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ExperienceSwitch, Payload = new() { experienceSwitch = true } }]
            : [];
    }

    public void AddTo(GameExtras extras, PlayedGame game, Books books) => extras.TurnsBetweenAdverts = Sees(game, books) ? TurnsBetween : 0;

    public void AddTo(GameEnd result, FinishedGame game, Books books) =>
        result.ShowInterstitialAd = Sees(game, books) && books.Read<Profile>(game.Account).Games.gamesPlayed % GamesBetween == 0;

    /// <summary>Testers choose where they come from.</summary>
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (string.IsNullOrEmpty(wish.campaignID))
            return;
        books.Change<AdRecord>(account, record => record.CameByAdverts = wish.campaignID == Campaign);
        news.campaignID = wish.campaignID;
    }

    private static bool HasBought(long account, Books books) => books.Read<PurchaseRecord>(account).Delivered.Count > 0;

    private bool Sees(PlayedGame game, Books books) => game.Kind.HasAdverts && Includes(game.Account, books);
}
