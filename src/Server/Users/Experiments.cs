using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>The switches and cohorts. They are the same for every player, but players who have left the first lesson behind get no other.</summary>
internal sealed class Experiments : IUserRecordPart
{
    private readonly Dictionary<int, bool> features;
    private readonly Dictionary<string, int> values;

    public Experiments(GameTables tables, ServerSettings settings)
    {
        features = new(settings.Features);
        values = tables.GetConfig<SwitchesConfig>().GetExperiments();
        if (settings.HasFirstGames)
            values[Experiment.Ftue] = 0; // they take the place of the lesson
        foreach (var (name, value) in settings.Experiments)
            values[name] = value;
    }

    public bool IsOn(string name) => GetCohort(name) == 1;

    public int GetCohort(string name) => values.GetValueOrDefault(name);

    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.featuresSwitch = features;
        record.experimentData = books.Read<LessonRecord>(account.Id).IsOver ? new(values) { [Experiment.Ftue] = 0 } : values;
    }
}
