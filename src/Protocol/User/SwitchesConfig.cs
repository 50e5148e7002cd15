using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Protocol.User;

/// <summary>What the host has switched on, and how players meet the game. Clients hear of it with each player's record.</summary>
[ConfigType(-5, IsForServer = true)]
public class SwitchesConfig : Config
{
    [JsonPropertyName("first_lesson")] public bool firstLesson; // otherwise a new player finds a gift, and begins with a real game
    [JsonPropertyName("music")] public bool music;

    // At the table
    [JsonPropertyName("dice_roll_by_themselves")] public bool autoRoll;
    [JsonPropertyName("turns_end_by_themselves")] public bool autoDone;
    [JsonPropertyName("new_checker_highlight")] public bool newTokenHighlight;
    [JsonPropertyName("ratings")] public bool userRating;

    // Stakes
    [JsonPropertyName("stakes_open_by_level")] public bool betLevelLock;
    [JsonPropertyName("tournaments_open_by_level")] public bool tournamentBetLevelLock;
    [JsonPropertyName("stakes_show_boosts")] public bool arenaXpBooster;

    // The lobby
    [JsonPropertyName("bot_city")] public bool zidaVuva;
    [JsonPropertyName("invitation_rewards")] public bool invitometer;
    [JsonPropertyName("old_trophies")] public bool oldTrophies;
    [JsonPropertyName("daily_rewards_grow_by_level")] public bool goldScaling;
    [JsonPropertyName("card_picks_for_all_levels")] public bool duruvIzizUnlock;
    [JsonPropertyName("card_picks_explained")] public bool duruvIzizFTUE;
    [JsonPropertyName("card_picks_called_out")] public bool duruvIzizSurfacing;
    [JsonPropertyName("second_card_for_a_clip")] public bool pickCardAgain;
    [JsonPropertyName("clips_after_days")] public int clipsAfterDays; // that a player has to be here

    // The store
    [JsonPropertyName("vip")] public bool vip;
    [JsonPropertyName("vip_free_trial")] public bool vipFreeTrial;
    [JsonPropertyName("gems_offered_when_short")] public bool lowGemPopup;
    [JsonPropertyName("store_packs")] public int store; // which of those in "cohorted_store_sections" players see

    [JsonIgnore] public override int Version { get; set; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => store > 0 && !tables.GetConfig<StoreConfig>().HasCohort(store)
        ? [new("store_packs", "must be a number that a section of store_config.json has packs for")] : [];

    /// <summary>The same by the short names that clients know.</summary>
    public Dictionary<string, int> GetExperiments() => new()
    {
        [Experiment.Ftue] = Of(firstLesson),
        [Experiment.BackgroundMusic] = Of(music),
        [Experiment.AutoRoll] = Of(autoRoll),
        [Experiment.AutoDone] = Of(autoDone),
        [Experiment.NewTokenHighlight] = Of(newTokenHighlight),
        [Experiment.UserRating] = Of(userRating),
        [Experiment.BetLevelLock] = Of(betLevelLock),
        [Experiment.TournamentBetLevelLock] = Of(tournamentBetLevelLock),
        [Experiment.ArenaXpBooster] = Of(arenaXpBooster),
        [Experiment.ZidaVuva] = Of(zidaVuva),
        [Experiment.Invitometer] = Of(invitometer),
        [Experiment.OldTrophies] = Of(oldTrophies),
        [Experiment.GoldScaling] = Of(goldScaling),
        [Experiment.DuruvIzizUnlock] = Of(duruvIzizUnlock),
        [Experiment.DuruvIzizFTUE] = Of(duruvIzizFTUE),
        [Experiment.DuruvIzizSurfacing] = Of(duruvIzizSurfacing),
        [Experiment.PickCardAgain] = Of(pickCardAgain),
        [Experiment.AdEnabled] = Of(clipsAfterDays > 0),
        [Experiment.Vip] = Of(vip),
        [Experiment.VipFreeTrial] = Of(vipFreeTrial),
        [Experiment.LowGemPopup] = Of(lowGemPopup),
        [Experiment.BetTicket] = 1, // the level table says which levels bring one
        [Experiment.Store] = store,
    };

    private static int Of(bool isOn) => isOn ? 1 : 0;
}
