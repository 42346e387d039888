/*
 * Uploads a film in the steps INIT, APPEND and FINALIZE, asks for its STATUS until the service has
 * processed it, and then posts a text that refers to it. The steps are iterators, so they advance
 * only while somebody enumerates them. _mediaID carries the result of the upload to the post, and
 * _errorEncounterd tells the outer routines that an inner one gave up. UploadAndTweet runs the
 * whole chain; Upload and Tweet run its halves and let the caller follow them through events.
 */
using System.Globalization;
using System.Text.Json;

namespace Ostrel.Sharing;

public static partial class API
{
    /// <summary>
    /// One post with a film: <see cref="Upload"/> once, then <see cref="Tweet"/> once. Another attempt needs another object.
    /// </summary>
    public sealed class GIFTweet
    {
        /// <summary>
        /// A segment holds 4 &lt;&lt; 20 = 4,194,304 bytes.
        /// </summary>
        const int SegmentSize = 4 << 20, MostPolls = 60;
        const float AppendTimeout = 300;

        readonly string _filePath;
        readonly OAuth _who;
        readonly PostTweetCallback _callback;
        /// <summary>
        /// The path begins with a slash, so it replaces whatever path the configured address has.
        /// </summary>
        readonly Uri? _address = SharingSettings.Address("microblogUpload") is { } host ? new(host, "/1.1/media/upload.json") : null;
        string _mediaID = "";
        long _total_bytes;
        bool _errorEncounterd;

        internal GIFTweet(string filePath, OAuth who, PostTweetCallback callback) =>
            (_filePath, _who, _callback) = (filePath, who, callback);

        /// <summary>
        /// UploadAndTweet raises neither this event nor OnUploadFinished, only OnTweetPosted once a
        /// post has been tried.
        /// </summary>
        public GenericEvent<float> OnUploadProgressChanged { get; } = new();
        public GenericEvent<bool> OnUploadFinished { get; } = new();
        public GenericEvent<bool> OnTweetPosted { get; } = new();

        /// <summary>
        /// After a failure the callback has already heard false from Fail when OnUploadFinished
        /// follows with false.
        /// </summary>
        public IEnumerator<Wait> Upload()
        {
            foreach (var wait in UploadSteps(OnUploadProgressChanged.Invoke)) yield return wait;
            OnUploadFinished.Invoke(!_errorEncounterd);
        }

        /// <summary>
        /// The warning is written at the call itself, while the post waits for the first step of
        /// the enumerator.
        /// </summary>
        public IEnumerator<Wait> Tweet(string text)
        {
            if (_errorEncounterd) Log.Warning("Tweet - encountered an error but still trying to tweet");
            return Post(text).GetEnumerator();
        }

        /// <summary>Reports through the callback.</summary>
        public IEnumerator<Wait> UploadAndTweet(string text)
        {
            // Post checks the text again, but only after the upload; checking here spares sending
            // a film whose text would be refused.
            if (!CanBePosted(text))
            {
                _callback(false, -1);
                yield break;
            }
            foreach (var wait in UploadSteps(_ => { })) yield return wait;
            if (_errorEncounterd) yield break;
            foreach (var wait in Post(text)) yield return wait;
        }

        /// <summary>
        /// The code is -1 even for a success, so the callback's receiver must go by the flag.
        /// </summary>
        IEnumerable<Wait> Post(string text) => PostStatus(_who, text, _mediaID, posted =>
        {
            _callback(posted, -1);
            OnTweetPosted.Invoke(posted);
        });

        /// <summary>
        /// Progress marks stages, not success: 0.9 is reported after a failed APPEND and 1 after a
        /// failed FINALIZE. Only _errorEncounterd tells how they went.
        /// </summary>
        IEnumerable<Wait> UploadSteps(Action<float> progress)
        {
            if (!Files.Exists(_filePath))
            {
                Fail("file does not exist");
                yield break;
            }
            _total_bytes = Files.Size(_filePath);
            progress(0.05f);

            var init = new MicroblogRequest(_who, HttpMethod.Post, _address, ("command", "INIT"), ("media_type", "image/gif"),
                ("total_bytes", _total_bytes.ToString(CultureInfo.InvariantCulture)), ("media_category", "tweet_gif"));
            foreach (var wait in init.Send()) yield return wait;
            // This is the one step that hands the service's own error code to the callback; the
            // others give -1.
            if (!TakeMediaId(init, "UploadInit", init.Reply.ErrorCode)) yield break;
            Log.Info($"UploadInit _mediaID: {_mediaID}");
            progress(0.1f);

            foreach (var wait in Append(progress)) yield return wait;
            progress(0.9f);
            if (_errorEncounterd) yield break;
            foreach (var wait in FinalizeAndPoll()) yield return wait;
            progress(1);
        }

        IEnumerable<Wait> Append(Action<float> progress)
        {
            // One buffer serves all segments. ByteArrayContent does not copy it, so a request must
            // be over before the next segment is read.
            byte[] buffer = new byte[Math.Min(SegmentSize, _total_bytes)];
            // A film of 10 MiB goes out as 4, 4 and 2 MiB under the indices 0, 1 and 2, with
            // progress 0.1, 0.42 and 0.74.
            for (long sent = 0, index = 0; sent < _total_bytes; sent += SegmentSize, index++)
            {
                progress(0.1f + 0.8f * sent / _total_bytes);
                int length = (int)Math.Min(SegmentSize, _total_bytes - sent);
                if (!ReadSegment(sent, buffer.AsSpan(0, length))) yield break;
                var form = new MultipartFormDataContent
                {
                    { new StringContent("APPEND"), "command" },
                    { new StringContent(_mediaID), "media_id" },
                    { new StringContent(index.ToString(CultureInfo.InvariantCulture)), "segment_index" },
                    { new ByteArrayContent(buffer, 0, length), "media", "film.gif" },
                };
                var append = new MicroblogRequest(_who, HttpMethod.Post, _address) { Content = form, Timeout = AppendTimeout };
                foreach (var wait in append.Send()) yield return wait;
                // This answer is judged by Failure alone; no media ID is looked for in it.
                if (append.Reply.Failure is { } failure)
                {
                    Fail($"UploadAppend - failed. {failure}");
                    yield break;
                }
                Log.Info($"Append Chunk {index} success");
            }
        }

        /// <summary>The file is never open from one frame to the next, so it can be deleted at any time.</summary>
        bool ReadSegment(long from, Span<byte> segment)
        {
            try
            {
                using var file = Files.Open(_filePath);
                file.Position = from;
                // Raises an EndOfStreamException, which is an IOException, when the file has
                // become shorter than the size announced in INIT.
                file.ReadExactly(segment);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Fail($"UploadAppend - failed. {e.Message}\n");
                return false;
            }
        }

        IEnumerable<Wait> FinalizeAndPoll()
        {
            var request = new MicroblogRequest(_who, HttpMethod.Post, _address, ("command", "FINALIZE"), ("media_id", _mediaID));
            foreach (var wait in request.Send()) yield return wait;
            if (!TakeMediaId(request, "UploadFinalize")) yield break;
            Log.Info($"UploadFinalize _mediaID: {_mediaID}");

            // Round 0 looks at the FINALIZE reply, later rounds at the newest STATUS reply. A
            // state of "failed" counts only from round 1, and after 60 STATUS requests without an
            // end the upload is given up.
            for (int polls = 0; Unfinished(request) is { } processing; polls++)
            {
                if (polls == MostPolls || polls > 0 && MicroblogReply.Text(processing, "state") == "failed")
                {
                    Fail($"CheckStatus - failed. {request.Reply.LoggedBody}");
                    yield break;
                }
                // A missing, zero or negative delay becomes one second, so the loop cannot ask
                // without pause.
                yield return Wait.Seconds(Math.Max(1, MicroblogReply.Number(processing, "check_after_secs") ?? 1));
                (string, string)[] query = [("command", "STATUS"), ("media_id", _mediaID)];
                Log.Info($"CheckStatus URL: {_address}?{OAuth.Form(query)}");
                request = new(_who, HttpMethod.Get, _address, query);
                foreach (var wait in request.Send()) yield return wait;
                if (!TakeMediaId(request, "CheckStatus")) yield break;
            }
        }

        /// <summary>
        /// A reply without processing_info leaves nothing to wait for and counts as finished.
        /// </summary>
        static JsonElement? Unfinished(MicroblogRequest request) =>
            MicroblogReply.Member(request.Reply.Json, "processing_info") is { } info && MicroblogReply.Text(info, "state") != "succeeded"
                ? info
                : null;

        /// <summary>
        /// Stores the ID that the reply names, so each later step uses the one received last. A
        /// reply without an ID fails the upload even if the request itself went well.
        /// </summary>
        bool TakeMediaId(MicroblogRequest request, string step, int code = -1)
        {
            string id = MicroblogReply.Text(request.Reply.Json, "media_id_string");
            if ((request.Reply.Failure ?? (id.Length == 0 ? "The reply names no media." : null)) is { } failure)
            {
                Fail($"{step} - failed. {failure}", code);
                return false;
            }
            _mediaID = id;
            return true;
        }

        /// <summary>
        /// Calls back at once, before the routine has ended. Whoever calls this must stop
        /// afterwards, or the callback would hear a second result.
        /// </summary>
        void Fail(string why, int code = -1)
        {
            Log.Warning("PostTweet - " + why);
            _errorEncounterd = true;
            _callback(false, code);
        }
    }
}
