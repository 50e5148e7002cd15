using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>What a new player, or one who has signed in with the social network for the first time, finds in the lobby.</summary>
internal sealed class SignInReward : IContent
{
    public void AddTo(Catalog catalog) => catalog.UserRecord("sign-in reward", order: -100, static _ => Offer());

    /// <summary>
    /// The balances hold the reward of a first sign-in already. They show without it until the player takes it, so that he sees it arrive.
    /// </summary>
    private static void Offer()
    {
        var user = UserManager.I.userData!;
        // Without the dialog the player could not take it.
        if (Stage.Current.Catalog.Find<ModalSource>(ModalNames.RewardModal) == null || OnboardingManager.I.ShowOnboardingFlow()
            || !(user is { newlyCreated: true, ftueCohort: 0 } || user.fbReward))
            return;
        var (coins, gems) = user.newlyCreated ? (user.gold, user.gems) : (user.fbLoginCoins, user.fbLoginGems);
        user.Expect(GameCurrencyType.Gold, coins);
        user.Expect(GameCurrencyType.Gem, gems);
        var reward = new RewardModalData
        {
            coins = coins,
            gems = gems,
            options = new CommonModalParams
            {
                heading = "CONGRATULATIONS",
                message = !user.newlyCreated ? "FB_LOGIN_REWARD" : user.fbReward ? "FIRST_FB_LOGIN_REWARD" : "GUEST_LOGIN_REWARD",
                greenBtnName = user.newlyCreated ? "CLAIM_PLAY" : "CLAIM",
                greenBtnAction = _ =>
                {
                    ModalManager.I.CloseModalByName(ModalNames.RewardModal);
                    if (user.newlyCreated)
                        StartFirstGame();
                },
            },
        };
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, () => ModalManager.I.OpenModal(ModalNames.RewardModal, reward))
        {
            requirement = new() { sceneName = SceneNames.Home },
            priority = Priority.FORCED,
        });
    }

    private static void StartFirstGame()
    {
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            roomCost = GameStakes.GetLowestBet(),
            isRemoteGame = true,
        });
        FirebaseManager.LogEvent("play_bet_screen");
    }
}
