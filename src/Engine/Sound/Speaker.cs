using System.Runtime.InteropServices;
using Ruzizezare.Engine.Synthesis;
using SDL;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>The machine's own sound card. Every sound has a stream of its own; the system mixes them.</summary>
internal sealed unsafe class Speaker : ISoundOutput, IDisposable
{
    private readonly SDL_AudioDeviceID device;

    private Speaker(SDL_AudioDeviceID device) => this.device = device;

    /// <summary>Null where nothing can be heard.</summary>
    public static Speaker? Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        // The card's own choice may be large portions, which make an uneven rhythm, or another rate, to which all would be converted.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Tone.Rate };
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted);
        return device == 0 ? null : new Speaker(device);
    }

    public ISoundVoice Start(PlayingSound sound) => new Voice(device, sound);

    public void Hold(bool held)
    {
        if (held)
            SDL_PauseAudioDevice(device);
        else
            SDL_ResumeAudioDevice(device);
    }

    public void Dispose() => SDL_CloseAudioDevice(device);

    private sealed class Voice : ISoundVoice
    {
        // Enough that a slow frame leaves no hole, and little enough that no frame has much to copy.
        private const int Ahead = 2 * Tone.Rate * BytesPerMoment, Portion = Tone.Rate * BytesPerMoment;
        private const int BytesPerMoment = 2 * sizeof(short);
        private readonly SDL_AudioDeviceID device;
        private readonly SDL_AudioStream* stream;
        private readonly Task<Samples> samples;
        private readonly bool loops;
        private int place;

        public Voice(SDL_AudioDeviceID device, PlayingSound sound)
        {
            this.device = device;
            loops = sound.Loops;
            place = (int)(sound.StartsAt * Tone.Rate) * BytesPerMoment;
            // Music takes a while to make.
            samples = sound.Samples.IsValueCreated ? Task.FromResult(sound.Samples.Value) : Task.Run(() => sound.Samples.Value);
            var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 2, freq = Tone.Rate };
            stream = SDL_CreateAudioStream(&format, null);
            SDL_BindAudioStream(device, stream);
        }

        public void Feed()
        {
            if (!samples.IsCompleted)
                return;
            var bytes = MemoryMarshal.AsBytes<short>(samples.GetAwaiter().GetResult().Values);
            while (place < bytes.Length && SDL_GetAudioStreamQueued(stream) < Ahead)
            {
                var portion = bytes.Slice(place, Math.Min(Portion, bytes.Length - place));
                fixed (byte* start = portion)
                    if (!SDL_PutAudioStreamData(stream, (nint)start, portion.Length))
                        return;
                place += portion.Length;
                if (place < bytes.Length)
                    continue;
                if (loops)
                    place = 0;
                else
                    SDL_FlushAudioStream(stream);
            }
        }

        public void SetLoudness(float loudness) => SDL_SetAudioStreamGain(stream, Math.Max(0, loudness));

        public void Hold(bool held)
        {
            if (held)
                SDL_UnbindAudioStream(stream);
            else
                SDL_BindAudioStream(device, stream);
        }

        public void Stop() => SDL_DestroyAudioStream(stream);
    }
}
