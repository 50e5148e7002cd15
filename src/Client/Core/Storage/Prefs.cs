/*
 * Gives the settings their keys as constants, so that whoever reads an entry and whoever writes it
 * use one spelling. The only logic is BelongsToMachine, which sorts a finished key, suffix
 * included, into the machine's or the player's: eight names must match exactly, three need only
 * begin the key. A new name counts as the player's until it is added there. PrefsText.Read puts
 * the entries into a dictionary that tells capitals from small letters, so a key must match to the
 * letter, and two constants with one text would share a value.
 */
namespace Ruzizezare.Client.Core;

/// <summary>
/// Names under which <see cref="GamePrefs"/> keeps things. They stand in the files of players, so none ever changes. A name that ends in
/// "::" is completed with what it is about, one with {0} is a format.
/// </summary>
public static class Prefs
{
    // Sign-in, identity and account
    public const string Fbid = "fbid";
    public const string Apid = "apid";
    public const string FbToken = "fb-token";
    /// <summary>
    /// Underscores here, hyphens in "fb-token": the lookup compares character by character, so
    /// "fb-limited-token" would find nothing.
    /// </summary>
    public const string FbLimitedToken = "fb_limited_token";
    public const string ApIdToken = "ap-token";
    public const string AppleEmail = "apple-email";
    public const string Name = "name";
    /// <summary>
    /// BelongsToMachine answers false for this and for the other names of this group, so none of
    /// them outlives the player's account here.
    /// </summary>
    public const string UserId = "user-id";
    public const string FbPicUrl = "fb-pic-url";
    public const string PnToken = "pn-token";
    public const string Email = "email";

    /// <summary>What the game calls the player who was here last. <see cref="Name"/> is what his social network does.</summary>
    public const string PlayerName = "player-name";

    public const string PreviousLoginMethod = "prev-login-method";
    public const string BypassFBAuth = "fb_bypass";
    public const string TocAgreed = "toc-agreed";
    public const string FirstLogin = "first-login";
    public const string IsFirstSession = "first-session";

    // Settings switches
    public const string Sound = "sound";
    /// <summary>
    /// Sound, Music and CurrLang are the only switches of this group that BelongsToMachine knows.
    /// The others, such as "notif" or "quick-move", go with the player.
    /// </summary>
    public const string Music = "music";
    public const string Notification = "notif";
    public const string FriendOnlineNotif = "friendOnlineNotif";
    public const string AllowBuddyRequest = "allowBuddyRequest";
    public const string GameChatOption = "gchat";
    public const string HideOnlineStatus = "hide-online-status";
    public const string QuickMove = "quick-move";
    public const string CurrLang = "curr-lang";

    // Game in progress and play history
    public const string OpenClaims = "open-claims::";   // + the player's game code
    /// <summary>
    /// Goes with the player, although the open claims above stay on the machine: BelongsToMachine
    /// lists only OpenClaims from this group.
    /// </summary>
    public const string RoomId = "room-id";
    public const string IsRoomGivenUp = "room-given-up";
    /// <summary>
    /// For the game code AB12 the key is "unseen-end::AB12". PrefsText escapes the colons, so that
    /// the file has "unseen-end\:\:AB12". Unlike OpenClaims, it is not kept for the machine.
    /// </summary>
    public const string UnseenEnd = "unseen-end::";   // + the player's game code
    public const string TournamentId = "tournament-id";
    public const string SuiteType = "suite-type";
    public const string TotalUndoCount = "total-undo-count";
    public const string TournamentPlayed = "tournament-played";
    public const string FirstGame = "first-game";
    public const string LastUserGamesPlayed = "last-games-played";

    // Store prices and purchases
    public const string LocalPrice = "local-price::";   // + product id
    /// <summary>
    /// This text also stands inside "local-price::". A search for such entries must therefore test
    /// the beginning of the key, as BelongsToMachine does for its prefixes, and not whether the key
    /// contains it.
    /// </summary>
    public const string StorePrice = "price::";   // + product id
    /// <summary>
    /// PrefsText reads back only text, int, long, float and bool. A map has to be turned into text
    /// first, as PrefsText.WriteMap does, or its entry is lost at the next reading.
    /// </summary>
    public const string PendingPurchasesMap = "pending-purchases-map";
    public const string LastDealInfo = "last-deal-info";

    // Chat, friends and invitations
    public const string ChatBlock = "cb::";   // + game code
    /// <summary>
    /// BelongsToMachine recognises this by its beginning: "rb::AB12" stays on the machine, while
    /// "rb-AB12" would count as the player's. The colons are thus part of the rule and not mere
    /// decoration.
    /// </summary>
    public const string ReportBlock = "rb::";   // + game code
    public const string LobbyChatNewMessageCount = "lobby-chat-new-message-count";
    public const string BuddyRequestsSent = "buddy-requests-sent";
    public const string SentFirstGift = "sent-first-gift";
    public const string LastInvitometerShown = "last-invitometer-shown";
    public const string DisplayInvitometerToolTip = "display-Invitometer-ToolTip";
    public const string VipFriendsBoostSeen = "vip-friends-boost-seen";
    /// <summary>
    /// With room id 42 the key is "game-invite-Link-42". Used without filling it in, the format
    /// itself would become the key, and all rooms would share one entry.
    /// </summary>
    public const string GameInviteDeepLinkExpiry = "game-invite-Link-{0}";   // {0}: room id

    // Server and device overrides for testing
    public const string CurrentPort = "current-port";
    /// <summary>
    /// All five names of this group are listed one by one in BelongsToMachine, so they stay when
    /// the player changes. A further override needs its own place in that list to do the same.
    /// </summary>
    public const string CurrentIP = "current-ip";
    public const string CustomIPs = "custom-ips";
    public const string CurrentAltPort = "current-altport";
    public const string CustomDeviceId = "Custom-DeviceId";

    // Install attribution and referral
    public const string BranchReferrer = "ir";
    /// <summary>
    /// None of the names in this group is known to BelongsToMachine, so they count as the player's,
    /// although they tell about the installation.
    /// </summary>
    public const string AdId = "adjust-id";
    public const string IDFA = "adjust-idfa";
    public const string AdjCampaign = "adjust-attrib-campaign";
    public const string SingularCampaign = "singular-campaign";
    public const string SingularNetwork = "singular-network";

    // Versions, ratings and leaderboard
    public const string FirstOpenTime = "first-open";
    public const string ClientVersion = "client-version";
    public const string UpdatedAppVersion = "config-updated-app-version";
    public const string UnreadableTables = "config-unreadable";
    public const string RateDone = "rate-done";
    public const string LastReviewPopupTime = "last-review-popup-time";
    public const string ReviewPopUpNotReallyClick = "review-pop-not-really-click";
    public const string LeaderboardIdentifier = "ld-identifier";
    public const string LeaderboardLastDay = "leaderboard-last-day";

    // Rewarded ads
    public const string ShowAdFTUE = "ad-ftue";
    public const string showAdAnimation = "show-ad-animation";
    public const string FreeRewardsModalSurfaceInfo = "frm-surface-info";

    // Tutorials and onboarding
    public const string SkippedGamePlayFTUE = "ftue-tutorial";
    /// <summary>
    /// The constant and its text need not resemble each other. The constant may be renamed freely,
    /// since only the text reaches the file.
    /// </summary>
    public const string HypergammonTutorial = "hg-ftue";
    public const string NewBoardSetup = "new-board-setup";
    public const string NeedsOnboardingAnimation = "needs-onboarding-animation";
    /// <summary>
    /// Each game has its own entry: game 2 gives "onb-all-reached-home-2". The same holds for the
    /// other two names of this group with a {0}.
    /// </summary>
    public const string OnboardingTrackerAllReachedHome = "onb-all-reached-home-{0}";   // {0}: game number
    public const string OnboardingTrackerGameObjective = "onb-game-objective-{0}";   // {0}: game number
    /// <summary>
    /// Has no place for a number, so one entry serves all games. Formatting it with a game number
    /// would return the text unchanged.
    /// </summary>
    public const string OnboardingTrackerCaptured = "onb-captured";
    public const string OnboardingTrackerRollOnBar = "onb-roll-on-bar";
    public const string OnboardingTrackerMoveBlocked = "onb-move-blocked";
    public const string OnboardingTrackerDoublesRolled = "onb-doubles-rolled";
    public const string OnboardingTrackerGameWon = "onb-game-won-{0}";   // {0}: game number
    public const string PostOnboardingFtueShown = "post-onb-first-game-ftue";
    public const string WinStreakTooltipShownCount = "win-streak-tooltip-shown-count";
    public const string ProbabilityMeterTooltipShownCount = "probability-meter-tooltip-shown-count";

    // Lobby features: first-time tips and last-seen markers
    public const string DuruvIzizFTUE = "mp-ftue";
    public const string DuruvIzizUnlock = "mp-unlock";
    public const string FreeTicketFTUE = "ticket-ftue";
    public const string RezezErerFTUE = "lucky-dice-ftue";
    public const string RezezErerFriendsFTUE = "lucky-dice-friends-ftue";
    public const string DailyQuestFTUE = "daily-quest-ftue";
    public const string PendingQuestNotifs = "pending-quest-notifs";
    public const string SeenQuests = "seen-quests";
    public const string TournamentsUnlocked = "tourn-unlocked";
    public const string LeagueUnlocked = "league-unlocked";
    public const string SuperBoostFTUE = "super-boost-ftue";
    public const string SeasonPassFTUE = "sp-ftue";
    public const string NotifiedSeasonPoints = "notified-season-points";
    public const string OnARollFTUE = "on-a-roll-ftue";
    /// <summary>
    /// The remark names the value and not a suffix: the key is used as it stands, and a day such as
    /// 15 is what is kept under it.
    /// </summary>
    public const string LastOnARollPopupSeen = "last-oar-seen";   // the day of the month
    public const string LastDialogTurn = "last-dialog-turn::";   // + name of the offer
    /// <summary>
    /// Ends without a separator, so type 12 joined to it gives "last-feature-interact12". Adding a
    /// separator now would leave the entries in players' files unfound.
    /// </summary>
    public const string LastFeatureInteract = "last-feature-interact";   // + feature type number
    public const string LastFeatureNotifCount = "last-feature-notifs";   // + feature type number
    public const string IsLiveOpsRaceLeaderBoardEntryAnimSeen = "lor_leaderboard_anim_seen";
    public const string RMLastPopupShown = "rm-last-popup-shown";
    public const string RRInGameToolTip = "rr-in-game-toolTip";

    // Leagues
    public const string InitiatedLeagueFtue = "league-ftue";
    /// <summary>
    /// Begins with the whole of "league-ftue", the name above. The two stay apart only while keys
    /// are compared in full; a test by prefix would take both.
    /// </summary>
    public const string LeagueFtueComplete = "league-ftue-complete";
    public const string LeagueStarsFtueComplete = "league-stars-ftue-complete";

    // Card collection and collectibles sales
    public const string CCLobbyFtueShown = "cc-ftue-shown";
    public const string CCAlbumFtueShown = "cc-album-ftue-shown";
    public const string CCPackFtueShown = "cc-pack-ftue-shown";
    public const string CcSalesFtueShown = "cc-sales-ftue-shown";
    public const string CardCollectionNewCards = "cc-cards-new";
    /// <summary>
    /// The capitals count: "cc-packopen-count" would be a different entry. The next name has them
    /// as well, while the names above begin with a small "cc-".
    /// </summary>
    public const string CCPackAwardedCount = "CC-packOpen-count";
    public const string CCPackToolTipShownCount = "CC-tooltip-shown-count";
    public const string CurCardCollectionEventIdKey = "curCardCollectionEventId";
    public const string LastCollectiblesPreSaleShown = "last-collectibles-presale-shown";
    public const string LastCollectiblesIntroAnimEventId = "last-collectibles-intro-anim-eventId";

    // Ammo passes
    public const string ReroZurerFTUE = "rero-zurer-ftue";
    public const string TumblerDiceTooltipShown = "td-tooltip-shown";
    public const string PropellerTooltipShown = "dhp-tooltip-shown";
    public const string AmmoMeterInfoShown = "ammo-info-shown";

    // VIP membership
    public const string VipButtonFtueShown = "vip-button-ftue-1";
    /// <summary>
    /// The button's name above ends in "-1", which is fixed text and no place for a number. This
    /// one has no such ending, so neither can be derived from the other.
    /// </summary>
    public const string VipScreenFtueShown = "vip-screen-ftue";
    public const string VipLeaderboardFtue = "vip-leaderboard-ftue";
    public const string VipGuestFTUE = "vip-guest-ftue";
    public const string VipStoreSectionFTUE = "vip-store-section-ftue";

    // Co-op event
    public const string PreveNewCoOpEventID = "prev-new-co-op-event";
    public const string NewCoOpObjective = "new-coop-objective";
    /// <summary>
    /// The text does not mention the co-op event. Another feature that chose "last_poke_time" would
    /// read and overwrite this entry, so check the texts too, not just the constants, before adding
    /// a name.
    /// </summary>
    public const string CoOpLastPokeTime = "last_poke_time";
    public const string CoOpEventObjectiveClickFTUE = "coop-obj-ftue";

    // Trophy road
    public const string TrophyRoadFtueShown = "tr-ftue";
    public const string TrophyRoadBetFTUE = "tr-bet-ftue";
    public const string TrophyProgressSeenInLobby = "tr-seen";
    public const string TrophyRoadInfoTooltipShown = "tr-tooltip-ftue";

    // Puzzles
    public const string PuzzlesTileFtueShown = "puzzles-ftue-shown";   // + current event id
    /// <summary>
    /// The id makes an entry for each event: with id 7 the key ends in "shown7", and event 8 finds
    /// nothing under its own key until something is written there.
    /// </summary>
    public const string PuzzlesPopupEntryAnimShown = "puzzles-popup-entry-anim-shown";   // + current event id
    /// <summary>
    /// The number at the end of the finished key is the event's id and not the index: for event 7
    /// it ends in "index7".
    /// </summary>
    public const string PuzzlesLastStageAnimPlayedIndex = "puzzles-last-stage-anim-played-index";   // + current event id
    public const string PuzzlesLastTileAnimPlayedIndex = "puzzles-last-tile-anim-played-index";   // + current event id

    // Fortune Island
    public const string ZedarovOdadirEventsCalloutSeen = "fortune-island-events-callout-seen";
    /// <summary>
    /// Completed with the event id, as are the next two names, so a new event starts without an
    /// entry. The callout above has no suffix and is kept once for all events.
    /// </summary>
    public const string ZedarovOdadirEventIntroSeen = "fortune-island-event-intro-seen";   // + event id
    public const string ZedarovOdadirEventInfoPopupSeen = "fortune-island-event-info-popup-seen";   // + event id
    public const string ZedarovOdadirEventCompleteModalShown = "fortune-island-event-complete-popup-seen";   // + event id
    public const string ZedarovOdadirInitialFtueState = "fortune-island-initial-ftue-state";
    public const string ZedarovOdadirBombFtueState = "fortune-island-bomb-ftue-state";
    /// <summary>
    /// Completed with a game code but without "::", and unknown to BelongsToMachine: unlike the
    /// chat blocks, it goes with the player.
    /// </summary>
    public const string ZedarovOdadirOpenBomb = "fortune-island-open-bomb";   // + game code

    /// <summary>Survives the deletion of a player's account on this machine, and also that another one begins here.</summary>
    internal static bool BelongsToMachine(string key) =>
        key is Sound or Music or CurrLang or CurrentPort or CurrentIP or CustomIPs or CurrentAltPort or CustomDeviceId
        || key.StartsWith(ChatBlock, StringComparison.Ordinal) || key.StartsWith(ReportBlock, StringComparison.Ordinal) || key.StartsWith(OpenClaims, StringComparison.Ordinal);
}

/// <summary>Names of the switches for development. The screen that shows them uses the names as labels.</summary>
public static class DebugPrefs
{
    /// <summary>
    /// A changed text changes both the label on the screen and the name of the switch. The blanks
    /// do no harm in the settings text, where only a blank, a separator and a blank together
    /// divide.
    /// </summary>
    public const string CustomPlay = "Custom Play";
    public const string CustomDices = "Custom Dices";
    public const string UseCustomFPS = "Use Custom FPS";
    public const string CustomFPS = "Custom FPS";
    public const string UseFastScrollRect = "Use Fast ScrollRect";
    public const string UseEEACountry = "Use EEA for GDPR Test";
    public const string CustomPurchase = "Custom Purchase";
    public const string ErrorDisplay = "Error Display";
    public const string DisableFtuesAndPopups = "Disable Ftues and popups";
    public const string LimitedLogin = "Limited Login";
}
