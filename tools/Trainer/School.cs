using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Gives one lesson to a copy of a network.</summary>
internal delegate void Lesson(float rate);

/// <summary>Trains a network on several cores. Each has a copy and its own dice; now and then the copies are averaged, so the outcome depends on
/// the seed and the number of copies alone.</summary>
internal sealed class School(int copies, int seed)
{
    private const int LessonsBetweenMeetings = 300;

    public void Train(Network network, long lessons, float firstRate, float lastRate, Func<Network, DiceCup, Lesson> enroll, Action<double> onProgress)
    {
        var pupils = Enumerable.Range(0, copies).Select(_ => new Network(network.Inputs, network.Units)).ToArray();
        var courses = pupils.Select((pupil, i) => enroll(pupil, new DiceCup(seed * 1000L + i))).ToArray();
        SetToAverage(pupils, [network]);
        long meetings = Math.Max(1, lessons / LessonsBetweenMeetings / copies);
        for (long meeting = 0; meeting < meetings; meeting++)
        {
            double progress = (double)meeting / meetings;
            float rate = firstRate * (float)Math.Pow(lastRate / firstRate, progress);
            Parallel.For(0, copies, i =>
            {
                for (int lesson = 0; lesson < LessonsBetweenMeetings; lesson++)
                    courses[i](rate);
            });
            SetToAverage([network], pupils);
            SetToAverage(pupils, [network]);
            onProgress(progress);
        }
    }

    private static void SetToAverage(Network[] targets, Network[] sources)
    {
        for (int part = 0; part < targets[0].Weights.Count; part++)
        {
            var average = targets[0].Weights[part];
            for (int i = 0; i < average.Length; i++)
            {
                float sum = 0;
                foreach (var source in sources)
                    sum += source.Weights[part][i];
                average[i] = sum / sources.Length;
            }
            foreach (var target in targets[1..])
                average.CopyTo(target.Weights[part], 0);
        }
    }
}
