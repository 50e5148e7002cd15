/*
 * Keeps a timeline in the stage's real time for each started sound, with its start, loudness
 * changes and stop, and computes no samples until Mix asks for a span. Each voice then adds its
 * part to one shared buffer. Stopped voices stay listed, so a past span can still be mixed.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Engine;

/// <summary>Writes down what a player would hear, as a sound card would mix it.</summary>
public sealed class Recorder(Stage stage) : ISoundOutput
{
    private readonly List<Voice> voices = [];

    public ISoundVoice Start(PlayingSound sound)
    {
        var voice = new Voice(stage, sound);
        voices.Add(voice);
        return voice;
    }

    public void Hold(bool held)
    {
    }

    /// <summary>All that was heard from one moment of the stage's real time to another, left and right in turn.</summary>
    public float[] Mix(double from, double to)
    {
        var heard = new float[2 * (int)((to - from) * Tone.Rate)];
        foreach (var voice in voices)
            voice.AddTo(heard, from);
        return heard;
    }

    private sealed class Voice(Stage stage, PlayingSound sound) : ISoundVoice
    {
        private readonly double start = stage.RealTime;
        private readonly List<(double Time, float Loudness)> levels = [];
        private double end = double.PositiveInfinity;
        private float loudness;

        public void Feed()
        {
        }

        public void SetLoudness(float loudness) => levels.Add((stage.RealTime, this.loudness = loudness));

        /// <summary>
        /// Holding leaves the field alone, so letting go brings back the last loudness set.
        /// </summary>
        public void Hold(bool held) => levels.Add((stage.RealTime, held ? 0 : loudness));

        public void Stop() => end = stage.RealTime;

        public void AddTo(float[] heard, double from)
        {
            var samples = sound.Samples.Value.Values;
            // Doubled after the cast, so it stays even and left stays left: a start .5 s into the
            // span gives 48000, one before it a negative offset.
            var offset = 2 * (int)((start - from) * Tone.Rate);
            var last = (int)Math.Min(heard.Length, 2 * (end - from) * Tone.Rate);
            var skipped = 2 * (int)(sound.StartsAt * Tone.Rate);
            // Without this the remainder below would start the sound over.
            if (!sound.Loops)
                last = Math.Min(last, offset + samples.Length - skipped);
            var (next, loudness) = (0, 0f);
            for (var i = Math.Max(0, offset); i < last; i++)
            {
                // Changes from before the span are caught up at the first sample.
                while (next < levels.Count && 2 * (int)((levels[next].Time - from) * Tone.Rate) <= i)
                    loudness = levels[next++].Loudness;
                heard[i] += loudness * samples[(i - offset + skipped) % samples.Length] / short.MaxValue;
            }
        }
    }
}
