using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>The switches and cohorts. They are the same for every player, but players who have left the first lesson behind get no other.</summary>
internal sealed class Experiments : IUserRecordPart
{
    private readonly Dictionary<int, bool> features;
    private readonly Dictionary<string, int> values = new()
    {
        [Experiment.BackgroundMusic] = 1,
        [Experiment.BetTicket] = 1,
        [Experiment.BetLevelLock] = 1,
        [Experiment.LowGemPopup] = 1,
        [Experiment.DuruvIzizFTUE] = 1,
        [Experiment.DuruvIzizSurfacing] = 1,
        [Experiment.PickCardAgain] = 1,
        [Experiment.Vip] = 1,
        [Experiment.VipFreeTrial] = 1,
        [Experiment.ZidaVuva] = 1,
        [Experiment.Invitometer] = 1,
        [Experiment.UserRating] = 1,
        [Experiment.ArenaXpBooster] = 1,
        [Experiment.Ftue] = 1,
    };

    public Experiments(ServerSettings settings)
    {
        features = new(settings.Features);
        foreach (var (name, value) in settings.Experiments)
            values[name] = value;
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.featuresSwitch = features;
        record.experimentData = books.Read<LessonRecord>(account.Id).IsOver ? new(values) { [Experiment.Ftue] = 0 } : values;
    }
}
