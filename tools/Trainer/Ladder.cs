using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>How good the players are, measured against each other.</summary>
internal static class Ladder
{
    public static void Run(Options options)
    {
        int games = (int)options.Get("games", 1000);
        var start = Starts.Get(RoomType.Classic);
        Console.WriteLine($"plain against score: {Match.Play(start, () => new PlainPlayer(), () => new ScorePlayer(), games)}");
    }

    public static void Speed()
    {
        var race = Training.Load("race"); var contact = new Network(ContactView.InputCount, 160); Networks.Scatter(contact, new DiceCup(1));
        var judge = new Judge(contact, race);
        var finder = new TurnFinder();
        var boards = new List<Board>();
        var dice = new DiceCup(3);
        var board = Starts.Get(RoomType.Classic);
        while (boards.Count < 20000)
        {
            if (!judge.IsContact(in board)) board = Starts.Get(RoomType.Classic);
            var roll = dice.Roll();
            foreach (var t in finder.Find(in board, roll)) if (judge.IsContact(t.After.Turned())) boards.Add(t.After.Turned());
            board = judge.FindBest(finder.Find(in board, roll)).Board;
        }
        var all = boards.ToArray();
            var inputs = new InputList(stackalloc int[InputList.Capacity], stackalloc float[InputList.Capacity]);
        Span<float> signs = stackalloc float[ContactSigns.Count]; Span<float> units = stackalloc float[contact.Stride];
        for (int r = 0; r < 6; r++)
        {
            var w = System.Diagnostics.Stopwatch.StartNew(); float sum = 0; int act = 0;
            for (int i = 0; i < all.Length; i++) { if (i % 20 == 0) judge.Know(in all[i]); sum += judge.Look(in all[i]).Win; }
            double look = w.Elapsed.TotalNanoseconds / all.Length; w.Restart();
            for (int i = 0; i < all.Length; i++) { inputs.Clear(); ContactView.AddInputs(all[i], true, signs, ref inputs); act += inputs.Count; }
            double enc = w.Elapsed.TotalNanoseconds / all.Length; w.Restart();
            for (int i = 0; i < all.Length; i++) { contact.AddInputs(contact.GetBias(), in inputs, units); contact.GetOutlook(units, default); }
            double net = w.Elapsed.TotalNanoseconds / all.Length; w.Restart();
            for (int i = 0; i < all.Length; i++) { inputs.Clear(); PlaceInputs.Add(default, all[i], ref inputs); }
            double pl = w.Elapsed.TotalNanoseconds / all.Length; w.Restart();
            for (int i = 0; i < all.Length; i++) contact.GetOutlook(units, default);
            double outl = w.Elapsed.TotalNanoseconds / all.Length; w.Restart(); Console.WriteLine($"places {pl:0} outputs {outl:0}");
            for (int i = 0; i < all.Length; i++) sum += Shots.Of(all[i].Roller, Checkers.ForOpponent(all[i].Other.Single) & Checkers.Points, Checkers.Points & ~Checkers.ForOpponent(all[i].Other.Pairs)).Pips;
            double sh = w.Elapsed.TotalNanoseconds / all.Length; w.Restart(); Console.WriteLine($"shots {sh:0}");
            int n = 0;
            for (int i = 0; i < all.Length; i++) n += finder.Find(in all[i], 3, 5).Length;
            double gen = w.Elapsed.TotalNanoseconds / n;
            Console.WriteLine($"look {look:0} ns, encode {enc:0}, net {net:0}, generator {gen:0} ns/turn ({n / (double)all.Length:0.0}), active {act / (double)all.Length:0.0} {sum}");
        }
    }
}
